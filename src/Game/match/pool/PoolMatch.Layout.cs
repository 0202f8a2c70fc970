namespace Felthaven.Game.Match.Pool;

/// <summary>Puts all balls of the table into a given layout, such as the server's.</summary>
public sealed partial class PoolMatch
{
    private protected override void Correct(BallLayout layout, rs_pvp_shot_result_b report)
    {
        List<int> before = [.. TableBalls];
        PutBalls(layout);
        foreach (int ball in HoleInBalls.Where(ball => ball != PoolBalls.CueBall && before.Contains(ball)).ToArray()) OnPotted(ball);
        // The shot is judged again by the server's report: players are told from the verdict why the turn has passed.
        this.report = PoolReport.Read(struck.Table, report.contectBall, report.cushionBall, report.ballInfo);
        Assess(this.report);
    }

    /// <summary>
    /// Puts only these balls on the table. All others vanish, even from the return tray, where balls potted later need room to roll.
    /// </summary>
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

    /// <summary>Puts all balls where the layout has them; object balls that it lacks go into the return tray.</summary>
    private protected override void PutBalls(BallLayout layout)
    {
        GameManager table = GameManager.Instant!;
        TableBalls.Clear();
        HoleInBalls.Clear();
        // All balls leave the return tray first: later ones would jam behind a ball that is still listed there.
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
            // A potted cue ball stays out of the tray: it returns to the table with the next turn.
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
