namespace Felthaven.Game.Match.Carom;

/// <summary>A table at which one player solves a mission stage.</summary>
public sealed partial class Cushion3Match
{
    public override bool? IsFreePlay => stage?.StageData?.IsFreePlay;

    public override MissionAim MissionAim => stage?.Aim ?? MissionAim.None;

    /// <param name="turnTime">Seconds.</param>
    /// <param name="isNew">False leaves cue and spin as they were.</param>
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

    /// <summary>Shows why a try has failed, the only comment that is made in mission stages.</summary>
    internal static void ShowFault(string why)
    {
        if (why != "") CommentaryBubble.Instant?.Show(CommentaryFace.Sorry, why);
    }

    /// <summary>Takes the cue away until the next try.</summary>
    internal void EndTry()
    {
        CueControlTurnOff();
        ChangeMatchState(MatchState.TurnWait);
    }
}
