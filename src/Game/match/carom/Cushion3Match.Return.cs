namespace Felthaven.Game.Match.Carom;

/// <summary>
/// Puts the balls where they belong: when the server corrects them, when a player returns to a match, and when a shot is taken back.
/// </summary>
public sealed partial class Cushion3Match
{
    const float Milliseconds = 1000f;

    readonly CaromSnapshots snapshots = new();
    MatchRejoinInfo? missed;

    /// <summary>
    /// Only notes what the player has missed. The first update sets up the match, since panels and cue don't exist before it.
    /// </summary>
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
        ShowResult();
    }

    private protected override void PutBalls(BallLayout layout)
    {
        for (int i = 0; i < layout.Balls.Length; i++)
        {
            // No ball leaves a carom table: one that the layout lacks stays where it is.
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
        if (BallLayout.Read(now.tableBytePosInfo, now.tableByteRotInfo, GameManager.Instant!.GetBallCount()) is { } layout)
            PutBalls(layout);
        ChangeMatchState(MatchState.Start);
        ShowMoney();
        float matchTime = isRaceMatch ? now.remainTime : now.matchTime;
        // NextTurn takes off one second, the server's reserve, which this turn time doesn't contain: hence the + 1.
        // The server sends a match time of 0 only in sudden death.
        NextTurn(
            now.turnPlayer, now.turnTime / Milliseconds + 1, matchTime / Milliseconds, now.comboCount,
            suddenDeath: isRaceMatch || matchTime > 0 ? 0 : 1);
        // A racer who returns gets the full time for the turn.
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
        // The result of the shot that was taken back isn't shown any more.
        isShotShown = false;
        if (turn is { } again) practice!.Resume(again);
        else ShowRule();
    }

    public override void RollbackExcersieMatchTurn() => practice?.Resume(practice.Next.Passed());
}
