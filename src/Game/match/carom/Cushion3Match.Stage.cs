namespace Felthaven.Game.Match.Carom;

/// <summary>A table at which one player solves a mission stage.</summary>
public sealed partial class Cushion3Match
{
    public override bool? IsFreePlay => stage?.StageData?.IsFreePlay;

    public override MissionAim MissionAim => stage?.Aim ?? MissionAim.None;

    /// <param name="turnTime">Seconds.</param>
    /// <param name="isNew">Otherwise cue and spin stay as they were.</param>
    internal void BeginTry(float turnTime, bool isNew)
    {
        if (isNew)
        {
            NextTurn(FirstPractiser, turnTime, RemainMatchTime, comboCount: 0, suddenDeath: 0);
            return;
        }

        GiveTurn(FirstPractiser, turnTime, comboCount: 0);
        CueControlTurnOn(setBestCueAngle: false);
        ChangeMatchState(MatchState.ShotWait);
    }

    /// <summary>The commentator is silent in stages, but for why a try has failed.</summary>
    internal static void TellFault(string why)
    {
        if (why != "") CommentaryBubble.Instant?.Show(CommentaryFace.Sorry, why);
    }

    /// <summary>Nobody may shoot until the next try.</summary>
    internal void EndTry()
    {
        CueControlTurnOff();
        ChangeMatchState(MatchState.TurnWait);
    }
}
