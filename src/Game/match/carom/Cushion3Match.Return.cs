namespace Felthaven.Game.Match.Carom;

/// <summary>The other table's layout, a match that went on without this client, and shots that are taken back.</summary>
public sealed partial class Cushion3Match
{
    const float Milliseconds = 1000f;

    readonly CaromSnapshots snapshots = new();
    MatchRejoinInfo? missed;

    /// <summary>Panels and cue are there with the first step, and all is set up then.</summary>
    public override void OnEnerRejoin(MatchType matchType)
    {
        base.OnEnerRejoin(matchType);
        missed = NetData.Instant.matchRejoin;
    }

    private protected override void Correct(BallLayout layout, rs_pvp_shot_result_b report)
    {
        PutBalls(layout);
        if (shotRuleResult == (Rule3CushionType)report.cushionBall) return;
        shotRuleResult = (Rule3CushionType)report.cushionBall;
        TellResult();
    }

    private protected override void PutBalls(BallLayout layout)
    {
        for (int i = 0; i < layout.Balls.Length; i++)
        {
            // No ball leaves a carom table: one that isn't told stays.
            if (layout.Balls[i] is not { } told) continue;
            BallType ball = GameManager.Instant!.GetBall(i)!;
            ball.r = told.Place;
            ball.v = ball.w = ball.w2 = default;
            told.Turns.CopyTo(ball.b, 0);
        }
    }

    void Return()
    {
        if (missed is not { } now) return;
        missed = null;
        SeatOpponents();
        (Player own, Player other) = (players[0], players[1]);
        own.SetCushionScore(now.ballState);
        if (!isRaceMatch) other.SetCushionScore(now.matchState);
        own.cushionBall = (Ball3CushionType)Math.Clamp(now.myBall, 0, 1);
        other.cushionBall = 1 - own.cushionBall;
        isFirstTurn = false;
        (own.takeMoney, other.takeMoney, TableMoney) = (now.takeMyMoney, NetData.Instant.MatchPlayer.takeMyMoney, now.tableMoney);
        if (BallLayout.Read(now.tableBytePosInfo, now.tableByteRotInfo, GameManager.Instant!.GetBallCount()) is { } layout) PutBalls(layout);
        ChangeMatchState(MatchState.Start);
        ShowMoney();
        // NextTurn takes off the server's reserve of one second. This turn's time comes without it.
        float matchTime = isRaceMatch ? now.remainTime : now.matchTime;
        // Where the time is over and the match goes on, the next lead decides it.
        NextTurn(now.turnPlayer, now.turnTime / Milliseconds + 1, matchTime / Milliseconds, now.comboCount, suddenDeath: isRaceMatch || matchTime > 0 ? 0 : 1);
        // A racer's turn has begun anew.
        if (!isRaceMatch) GetCurrTurnPlayer()?.SetPlayRemainTime(now.remainTime / Milliseconds);
    }

    protected override void KeepLayout()
    {
        if (CurrMatchType != MatchType.MissionStage) snapshots.Keep();
    }

    public override bool isUseItemPossible => snapshots.CanGoBack;

    public override void BackPreviousBalls()
    {
        CaromTurn? turn = snapshots.BringBack();
        // What it was like went with it.
        isShotTold = false;
        if (turn is { } again) practice!.Resume(again);
        else ShowRule();
    }

    public override void RollbackExcersieMatchTurn() => practice?.Resume(practice.Next.Passed());
}
