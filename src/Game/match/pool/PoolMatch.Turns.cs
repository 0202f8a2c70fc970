using Felthaven.Game.Match.Computer;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Pool;

/// <summary>How a turn begins.</summary>
public sealed partial class PoolMatch
{
    /// <summary>Seconds that the clock shows at least, where the server gives a turn no more than its reserve.</summary>
    const float ShortestTurn = 0.1f;

    int? calledPocket;

    /// <summary>
    /// A turn begins in four steps. The players hear why it is whose turn, as long as the match still knows the last shot. Then
    /// that shot is forgotten, and the turn is the new player's. His cue ball lies where it belongs before anything is aimed.
    /// Last he gets his controls: they show the shot's inputs, so those are put back first.
    /// </summary>
    /// <param name="turnTime">Seconds; one of them is the server's reserve.</param>
    public void NextTurn(long serialID, bool breakCueBall, bool freeCueBall, float turnTime, int comboCount)
    {
        CueController.Instant?.TurnFinish();
        // The server's word for him may have come after the balls had stopped here.
        if (verdict != null && Guard != null) Assess(AsJudged(report));
        bool hasToWait = isRaceMatch && GetMatchState != MatchState.ShotWait && verdict is { Foul: not PoolFoul.None };
        // In a match no message tells of a time-out. The next turn comes without a shot, and that is how this game knows.
        if (practice == null && GetMatchState == MatchState.ShotWait) TimeOut();
        bool changesHands = GetCurrTurnSerialID != serialID;
        GetCurrTurnSerialID = serialID;
        TellReason(changesHands, breakCueBall, freeCueBall);

        ForgetShot();
        (this.breakCueBall, this.freeCueBall) = (breakCueBall, freeCueBall);
        GiveTurn(serialID, turnTime - 1 < 0 ? ShortestTurn : turnTime - 1, comboCount);

        PlaceBalls();

        ResetShotInputs();
        if (hasToWait) BeginPenalty();
        else OfferShot();
        InGameUI.Instant?.NextTurn();
        ShotRecordManager.Instant.NextTurn();
        ChangeMatchState(MatchState.ShotWait);
        commentary.NextTurn();
        if (isCurrTurnAIPlayer) (Computer ??= new BallPoolPlayerAI(this)).NextTurn();
        if ((changesHands || isRaceMatch) && !breakCueBall) JukeBox.Instant.Play("YOUR_TURN", false, 0.9f);
    }

    /// <summary>Nobody has shot.</summary>
    internal PoolVerdict TimeOut()
    {
        PoolVerdict late = PoolJudge.JudgeTimeOut(Turn);
        verdict = late;
        return late;
    }

    void ForgetShot()
    {
        HoleBonusUI.Instant?.Reset();
        HoleInBalls.Remove(PoolBalls.CueBall);
        sendHoleInBalls.Clear();
        verdict = null;
        forgivenBy = null;
        calledPocket = null;
    }

    /// <summary>Balls that were potted and belong on the table.</summary>
    void PlaceBalls()
    {
        PlaceCueBall();
        if (Judge.SharesBalls && HoleInBalls.Remove(Judge.WinningBall)) BringBack(Judge.WinningBall);
    }

    void PlaceCueBall()
    {
        GameManager table = GameManager.Instant!;
        if (breakCueBall)
        {
            table.InitCueBallBreakCenter();
            return;
        }

        if (!table.isBallInHole(PoolBalls.CueBall)) return;
        freeCueBall = true;
        HoleInBalls.Remove(PoolBalls.CueBall);
        table.InitCueBallCenter();
        CueController.Instant?.HoleInFreeBallCollision();
        KWGameManager.Instant?.ShowBall(PoolBalls.CueBall);
    }

    /// <summary>It has dropped without ending the frame.</summary>
    void BringBack(int ball)
    {
        TableBalls.Add(ball);
        foreach (Player player in players) player.RemoveHoleinBall(ball);
        GameManager table = GameManager.Instant!;
        table.PutBack(ball, table.Find9BallSpot());
        KWGameManager.Instant?.ShowBall(ball);
        InGameUI.Instant?.Explain(isRaceMatch ? Say.InARaceTheAlwaysComesBack(ball) : Say.TheComesBack(ball), $"comes_back_{ball:00}");
    }

    /// <summary>Whoever has to name a pocket first looks where the balls lie: he places the cue ball, aims and calls as he likes.</summary>
    void OfferShot()
    {
        BallSpinUI.Instant?.Reset();
        BallSpinButtonUI.Instant?.Reset();
        CueControlTurnOn(setBestCueAngle: true);
        if (Judge.MustCall(Turn)) RuleCallMarkUI.Instant?.TurnOn();
        else RuleCallMarkUI.Instant?.TurnOff();
    }

    public override bool IsCallDue => calledPocket == null && Judge.MustCall(Turn);

    /// <summary>The player of this client has named his pocket, or another one than before.</summary>
    public void UXCallPocketSelect(int callId)
    {
        NetCallPocketSelect(callId);
        NetworkSession.Instant.On_rq_pvp_call_pocket(callId);
    }

    /// <summary>The opponent has named his.</summary>
    public void NetCallPocketSelect(int callId)
    {
        calledPocket = callId;
        RuleCallMarkUI.Instant?.ShowCalled(callId);
    }
}
