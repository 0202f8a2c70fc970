namespace Felthaven.Game.Match;

/// <summary>A frame of 9-ball.</summary>
public sealed class NineBallPoolMatch : BallPoolMatch
{
    public static new NineBallPoolMatch? Instant => Current as NineBallPoolMatch;

    public override bool isCurrTurnAIPlayer => false;
}
