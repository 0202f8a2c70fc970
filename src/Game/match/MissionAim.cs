namespace Felthaven.Game.Match;

/// <summary>Where a mission stage suggests to aim.</summary>
/// <param name="ShowsCueAngle">Whether the stage itself points the cue.</param>
/// <param name="BallIndex">The ball to aim at; -1 for the same as in a match, -2 for the place at a cushion.</param>
public readonly record struct MissionAim(bool ShowsCueAngle, int BallIndex, Vect CushionPos)
{
    public static readonly MissionAim None = new(false, -1, default);
}
