using Felthaven.Core.Net.Protocol.Messages;
using Felthaven.Core.Physics;
using Felthaven.Game.App;
using Felthaven.Game.Game;
using Felthaven.Game.Game.Cue;
using Felthaven.Game.Hud;
using Felthaven.Game.Net.Session;
using static Felthaven.Game.Hud.NotifyDisplayUI;

namespace Felthaven.Game.Match;

/// <summary>How a turn begins.</summary>
public sealed partial class BallPoolMatch
{
    /// <summary>Who never gets a whole second still sees his clock.</summary>
    const float ShortestTurn = 0.1f;

    /// <summary>
    /// The order counts: notices tell of the last shot, so they come before its lists are emptied; the controls come on
    /// before the inputs of the shot are put back, so that a control which shows an old value is put right.
    /// </summary>
    /// <param name="turnTime">Seconds; one of them is the server's reserve.</param>
    public void NextTurn(long serialID, bool breakCueBall, bool freeCueBall, float turnTime, int comboCount)
    {
        PocketBonuses?.Reset();
        CueController.Instant?.TurnFinish();
        float time = turnTime - 1 < 0 ? ShortestTurn : turnTime - 1;
        bool changesHands = GetCurrTurnSerialID != serialID;
        GetCurrTurnSerialID = serialID;
        if (changesHands) ShowTurnNotices(breakCueBall, freeCueBall);
        this.breakCueBall = breakCueBall;
        this.freeCueBall = freeCueBall;
        HoleInBalls.Remove(EightBall.CueBall);
        checkBalls.Remove(EightBall.CueBall);
        sendHoleInBalls.Clear();
        GiveTurn(serialID, time, comboCount);
        BallSpinUI.Instant?.Reset();
        BallSpinButtonUI.Instant?.Reset();
        if (breakCueBall || !isCallTurn())
        {
            CueControlTurnOn(setBestCueAngle: true);
            RuleCallMarkUI.Instant?.TurnOff();
        }
        else
        {
            CueControlTurnOff();
            RuleCallMarkUI.Instant?.TurnOn();
        }

        PlaceCueBall();
        ResetShotInputs();
        InGameUI.Instant?.NextTurn();
        ChangeMatchState(MatchState.ShotWait);
        if (changesHands && !breakCueBall) JukeBox.Instant.Play("YOUR_TURN", false, 0.9f);
    }

    /// <summary>The same with rewards over the pockets.</summary>
    public void NextTurn(
        long serialID, bool breakCueBall, bool freeCueBall, float turnTime, int comboCount, IReadOnlyList<int> holeID, IReadOnlyList<int> bonusIndex)
    {
        NextTurn(serialID, breakCueBall, freeCueBall, turnTime, comboCount);
        if (CurrMatchType != MatchType.AllIn) PocketBonuses?.Show(holeID, bonusIndex, delay: 1f);
    }

    void ShowTurnNotices(bool breaks, bool ballInHand)
    {
        if (breaks)
        {
            Notify(PlayNotifyType.CueBreakBall);
            return;
        }

        if (!isMyTurn) return;
        if (!ballInHand)
        {
            Notify(PlayNotifyType.Turn);
            return;
        }

        if (HoleInBalls.Contains(EightBall.CueBall)) Notify(PlayNotifyType.CueBallPocket);
        else if (GameManager.Instant!.Physic.first_collision_ball_id() < 0) Notify(PlayNotifyType.CueBallNotHit);
        Notify(PlayNotifyType.FreeBall);
    }

    void GiveTurn(long serialID, float time, int comboCount)
    {
        Player turn = players[0].serialID == serialID ? players[0] : players[1];
        foreach (Player player in players) player.SetPlayTurn(player == turn ? PlayTurn.TurnOn : PlayTurn.TurnOff);
        turn.SetPlayTurnTime(time);
        if (CurrMatchType is not (MatchType.Race or MatchType.ClubRace)) turn.SetCushionCombo(comboCount);
    }

    void PlaceCueBall()
    {
        GameManager table = GameManager.Instant!;
        if (breakCueBall)
        {
            table.InitCueBallBreakCenter();
            return;
        }

        bool lost = table.isBallInHole(EightBall.CueBall);
        if (!freeCueBall && !lost) return;
        if (lost)
        {
            table.InitCueBallCenter();
            CueController.Instant?.HoleInFreeBallCollision();
        }

        KWGameManager.Instant?.ShowBall(EightBall.CueBall);
        freeCueBall = true;
    }

    static void ResetShotInputs()
    {
        GameManager table = GameManager.Instant!;
        table.SetSpinUIValue(0, 0);
        table.SetSpinStrength(0, 0);
        table.SetCutShotValue(BallPoolDef.INIT_CUTSHOT_VALUE);
        table.CueMasseAngle(BallPoolDef.INIT_MASSE_VALUE);
    }

    void CueControlTurnOn(bool setBestCueAngle)
    {
        if (isMyTurn && !isCurrTurnAIPlayer) ShowShotControls();
        else HideShotControls();
        if (CueController.Instant is not { } cue) return;
        cue.TurnOn();
        if (setBestCueAngle && !breakCueBall) cue.SetRecommendedCueAngle(MatchHelper.GetBestCueAngle());
    }

    void CueControlTurnOff()
    {
        HideShotControls();
        CueController.Instant?.TurnOff();
    }

    void ShowShotControls()
    {
        CuePowerUI.Instant?.TurnOn();
        BallSpinButtonUI.Instant?.TurnOn();
    }

    void HideShotControls()
    {
        CuePowerUI.Instant?.TurnOff();
        BallSpinButtonUI.Instant?.TurnOff();
    }

    /// <summary>The player of this client has named his pocket.</summary>
    public void UXCallPocketSelect(int callId)
    {
        CallPocketCueControlTurnOn();
        NetworkSession.Instant.On_rq_pvp_call_pocket(callId);
    }

    /// <summary>The opponent has named his.</summary>
    public void NetCallPocketSelect() => CallPocketCueControlTurnOn();

    void CallPocketCueControlTurnOn()
    {
        if (isMyTurn) ShowShotControls();
        CueController.Instant?.TurnOn();
    }
}
