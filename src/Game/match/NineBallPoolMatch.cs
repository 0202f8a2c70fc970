namespace Felthaven.Game.Match;

/// <summary>A frame of 9-ball.</summary>
public sealed class NineBallPoolMatch : UnjudgedMatch
{
    public static NineBallPoolMatch? Instant => Current as NineBallPoolMatch;

    public override bool isCurrTurnAIPlayer => false;

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        JukeBox.Instant.Play("RACK", false);
        JukeBox.Instant.Play("GAME_START", false, 0.9f);
    }
}
