using Felthaven.Game.Game.Cue;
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
        ShotRecordManager.Instant.NextTurn();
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
            HoleInBalls.Remove(EightBall.CueBall);
            table.InitCueBallCenter();
            CueController.Instant?.HoleInFreeBallCollision();
            // The cue was aimed from inside the pocket.
            CueController.Instant?.SetRecommendedCueAngle(MatchHelper.GetBestCueAngle());
        }

        KWGameManager.Instant?.ShowBall(EightBall.CueBall);
        freeCueBall = true;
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
