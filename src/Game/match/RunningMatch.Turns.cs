using Felthaven.Game.Match.Computer;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match;

/// <summary>What turns need in every game: players, the clock, and the shooter's controls.</summary>
public abstract partial class RunningMatch
{
    internal const int FirstPractiser = 100_000_000;

    /// <summary>Turns in a row that this client's player has let pass without a shot.</summary>
    int idleTurns;

    /// <summary>Null until the first turn of a computer player begins.</summary>
    public ComputerPlayer? Computer { get; protected set; }

    /// <summary>Seats two players at one machine.</summary>
    protected void SeatPractisers()
    {
        const int PractisingGrade = 101;
        for (int seat = 0; seat < players.Length; seat++)
        {
            players[seat].serialID = FirstPractiser + seat;
            players[seat].nickName = $"Player{seat + 1}";
            players[seat].grade = PractisingGrade;
            players[seat].SetExtraAimCount(PrefsX.GetInt(ExtraAimKey));
        }
    }

    protected void SetPlayerUIData()
    {
        foreach (Player player in players)
        {
            if (InGameUI.Instant?.GetPlayerUIComponent(player.arrayIndex) is not { } panel) continue;
            panel.ownerPlayer = player;
            panel.SetUserData();
        }

        CueController.Instant?.ResetCueTexture();
        CueMasseUI.Instant?.ChangeCue();
    }

    /// <summary>The character that forgives a foul in this turn; null for none.</summary>
    protected FoulGuard? Guard => GetCurrTurnPlayer() is { aiPlayer: false, FoulGuardInfo: { currTurnguard: true } guard } ? guard : null;

    /// <summary>Says which character has forgiven whose foul.</summary>
    protected string GuardText(FoulGuard guard) => players[0].FoulGuardInfo == guard
        ? Say.GuardsYouAgainstAFoul(guard.charName)
        : Say.GuardsAgainstAFoul(guard.charName, MatchHelper.NameOf(players[1]));

    protected void GiveTurn(long serialID, float time, int comboCount)
    {
        Player turn = players[0].serialID == serialID ? players[0] : players[1];
        if (!isExerciseMatch) WarnIdler(turn);
        foreach (Player player in players) player.SetPlayTurn(player == turn ? PlayTurn.TurnOn : PlayTurn.TurnOff);
        turn.ActiveFoulGuard(false);
        turn.SetPlayTurnTime(time);
        if (CurrMatchType != MatchType.ClubRace) turn.SetCushionCombo(comboCount);
    }

    /// <summary>Warns a player who lets a second turn in a row pass: after a third one the server ends the match.</summary>
    void WarnIdler(Player next)
    {
        const int Last = 2;
        if (players[0].CurrPlayTurn == PlayTurn.TurnShot) idleTurns = 0;
        else if (players[0].CurrPlayTurn == PlayTurn.TurnOn && next != players[0] && ++idleTurns == Last)
            InGameUI.Instant?.Explain(Say.ThreeTurnsWithoutAShotLose, "ingame_ex_11");
    }

    protected static void ResetShotInputs()
    {
        GameManager table = GameManager.Instant!;
        table.SetSpinUIValue(0, 0);
        table.SetSpinStrength(0, 0);
        table.SetCutShotValue(BallPoolDef.INIT_CUTSHOT_VALUE);
        table.CueMasseAngle(BallPoolDef.INIT_MASSE_VALUE);
    }

    protected void CueControlTurnOn(bool setBestCueAngle)
    {
        if (isMyTurn && !isCurrTurnAIPlayer) ShowShotControls();
        else HideShotControls();
        if (CueController.Instant is not { } cue) return;
        cue.TurnOn();
        if (setBestCueAngle && !isBreakCueBall) cue.SetRecommendedCueAngle(MatchHelper.GetBestCueAngle());
    }

    protected void CueControlTurnOff()
    {
        HideShotControls();
        CueController.Instant?.TurnOff();
    }

    protected void ShowShotControls()
    {
        CuePowerUI.Instant?.TurnOn();
        BallSpinButtonUI.Instant?.TurnOn();
    }

    protected void HideShotControls()
    {
        CuePowerUI.Instant?.TurnOff();
        BallSpinButtonUI.Instant?.TurnOff();
    }
}
