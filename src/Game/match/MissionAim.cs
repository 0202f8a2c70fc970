namespace Felthaven.Game.Match;

/// <summary>What a mission stage suggests to aim at.</summary>
/// <param name="ShowsCueAngle">The stage turns the cue itself.</param>
/// <param name="BallIndex">-1 for no ball that there is, -2 for the place at a cushion, 0 for whatever is usual.</param>
public readonly record struct MissionAim(bool ShowsCueAngle, int BallIndex, Vect CushionPos)
{
    public static readonly MissionAim None = new(false, -1, default);
}
