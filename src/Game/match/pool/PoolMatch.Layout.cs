namespace Felthaven.Game.Match.Pool;

/// <summary>Where the balls lie, when another table knows better.</summary>
public sealed partial class PoolMatch
{
    private protected override void Correct(BallLayout layout, rs_pvp_shot_result_b report)
    {
        List<int> before = [.. TableBalls];
        PutBalls(layout);
        foreach (int ball in HoleInBalls.Where(ball => ball != PoolBalls.CueBall && before.Contains(ball)).ToArray()) OnPotted(ball);
        // Players read why a turn has passed, and that follows from what counts.
        this.report = PoolReport.Read(struck.Table, report.contectBall, report.cushionBall, report.ballInfo);
        Assess(this.report);
    }

    /// <summary>Only these balls are there: the return is empty, and whatever falls has room to roll.</summary>
    internal void SetUp(IEnumerable<(int Ball, Vect Place)> balls)
    {
        GameManager table = GameManager.Instant!;
        PutBalls(BallLayout.Of(balls, table));
        table.RemoveAllOutletInfo();
        foreach (int ball in HoleInBalls)
        {
            table.GetBall(ball)!.in_outlet_state = 0;
            KWGameManager.Instant?.HideSunkBall(ball);
        }
    }

    /// <summary>All balls go where the layout has them; those that it doesn't know lie in the return.</summary>
    private protected override void PutBalls(BallLayout layout)
    {
        GameManager table = GameManager.Instant!;
        TableBalls.Clear();
        HoleInBalls.Clear();
        // First all out of the return: a ball that stays listed there would let later ones jam behind it.
        for (int i = 0; i < table.GetBallCount(); i++) table.InitBallCenter(table.GetBall(i)!);
        int parked = 0;
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            if (layout.Balls[i] is { } place)
            {
                ball.r = place.Place;
                place.Turns.CopyTo(ball.b, 0);
                TableBalls.Add(i);
                KWGameManager.Instant?.ShowBall(i);
                continue;
            }

            ball.in_game = false;
            HoleInBalls.Add(i);
            // The cue ball comes back with the next turn.
            if (i == PoolBalls.CueBall)
            {
                KWGameManager.Instant?.HideBall(i);
                continue;
            }

            table.Physic.force_position_holein_outlet(ball, parked++);
            KWGameManager.Instant?.ShowHoleInBall(i);
        }

        foreach (Player player in players) player.KeepBalls(TableBalls);
    }
}
