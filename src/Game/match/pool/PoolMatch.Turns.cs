using Felthaven.Game.Match.Computer;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Pool;

/// <summary>How a turn begins.</summary>
public sealed partial class PoolMatch
{
    /// <summary>Seconds on the player's clock if the server gives less than one second for the turn.</summary>
    const float ShortestTurn = 0.1f;

    int? calledPocket;

    /// <summary>
    /// Begins a turn in four steps. Players are told why the turn has passed, while the match still knows the last shot. Then that shot is
    /// forgotten and the turn passes. Next the cue ball is placed, before anything is aimed. Last the shooter gets the controls; they show
    /// the inputs for the shot, so those are reset first.
    /// </summary>
    /// <param name="turnTime">Seconds; the player's clock shows one less.</param>
    public void NextTurn(long serialID, bool breakCueBall, bool freeCueBall, float turnTime, int comboCount)
    {
        CueController.Instant?.TurnFinish();
        // The server may have said only after the shot was judged here that a character forgives the foul.
        if (verdict != null && Guard != null) Assess(AsJudged(report));
        bool hasToWait = isRaceMatch && GetMatchState != MatchState.ShotWait && verdict is { Foul: not PoolFoul.None };
        // In a match no message announces a time-out: a new turn without a shot means that there was one.
        if (practice == null && GetMatchState == MatchState.ShotWait) TimeOut();
        bool changesHands = GetCurrTurnSerialID != serialID;
        GetCurrTurnSerialID = serialID;
        ShowReason(changesHands, breakCueBall, freeCueBall);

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

    /// <summary>Judges a turn that has ended without a shot.</summary>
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

    /// <summary>Puts potted balls back that belong on the table.</summary>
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

    /// <summary>Spots a ball again that has dropped without ending the frame.</summary>
    void BringBack(int ball)
    {
        TableBalls.Add(ball);
        foreach (Player player in players) player.KeepBalls(TableBalls);
        GameManager table = GameManager.Instant!;
        table.PutBack(ball, table.Find9BallSpot());
        KWGameManager.Instant?.ShowBall(ball);
        InGameUI.Instant?.Explain(isRaceMatch ? Say.InARaceTheAlwaysComesBack(ball) : Say.TheComesBack(ball), $"comes_back_{ball:00}");
    }

    /// <summary>
    /// Gives the shooter the cue, and the pockets to choose from if one has to be called. Placing the cue ball, aiming and calling can be
    /// done in any order.
    /// </summary>
    void OfferShot()
    {
        BallSpinUI.Instant?.Reset();
        BallSpinButtonUI.Instant?.Reset();
        CueControlTurnOn(setBestCueAngle: true);
        if (Judge.MustCall(Turn)) RuleCallMarkUI.Instant?.TurnOn();
        else RuleCallMarkUI.Instant?.TurnOff();
    }

    public override bool IsCallDue => calledPocket == null && Judge.MustCall(Turn);

    /// <summary>Called when the shooter at this client chooses a pocket, for the first time or anew.</summary>
    public void UXCallPocketSelect(int callId)
    {
        NetCallPocketSelect(callId);
        NetworkSession.Instant.On_rq_pvp_call_pocket(callId);
    }

    /// <summary>Notes and shows the pocket that was called, here or by the opponent.</summary>
    public void NetCallPocketSelect(int callId)
    {
        calledPocket = callId;
        RuleCallMarkUI.Instant?.ShowCalled(callId);
    }
}
