/*
 * Runs a frame in which both players pot from one shared set of balls. On entry the current player
 * is given the 9-ball group, and the target is read from the turn's table. OnPotted credits a ball
 * to the shooter; if the 9 dropped and the frame goes on, PlaceBalls undoes that credit and puts
 * the ball where FindSpot finds room.
 */
namespace Felthaven.Game.Match;

/// <summary>A frame of 9-ball: both play the same balls.</summary>
public sealed class NineBallPoolMatch() : PoolMatch("ball9")
{
    public static NineBallPoolMatch? Instant => Current as NineBallPoolMatch;

    public override bool isCurrTurnAIPlayer => false;

    public override int PracticeKind => 4;

    public override int TargetBallId => Turn.Table.Lowest;

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        DecideBallGroup(GetCurrTurnSerialID, PlayBallType.NineBall);
    }

    protected override PoolJudge ChooseJudge() => NineBallJudge.Instance;

    protected override void OnPotted(int ball)
    {
        GetCurrTurnPlayer()?.AddHoleinBall(ball);
        if (ball == PoolBalls.Nine) GetCurrTurnPlayer()?.Remove9Ball();
        else base.OnPotted(ball);
    }

    /// <summary>A 9 that dropped without ending the frame comes back.</summary>
    protected override void PlaceBalls()
    {
        base.PlaceBalls();
        // Remove both tests and takes out, so a second call finds no 9 to place.
        if (!HoleInBalls.Remove(PoolBalls.Nine)) return;
        TableBalls.Add(PoolBalls.Nine);
        foreach (Player player in players) player.RemoveHoleinBall(PoolBalls.Nine);
        GameManager.Instant!.Init9BallCenter(FindSpot());
        KWGameManager.Instant?.ShowBall(PoolBalls.Nine);
    }

    /// <summary>The foot spot; where a ball lies there, the nearest free place beside it.</summary>
    static Vect FindSpot()
    {
        const double FootSpot = 0.5403724908828735, Step = 0.05795010215213292;
        BallsType balls = GameManager.Instant!.GetBallsType();
        // Tries the spot itself, then goes outward on alternating sides: x = 0, then about 0.058,
        // -0.058, 0.116, up to four steps.
        foreach (int steps in (ReadOnlySpan<int>)[0, 1, -1, 2, -2, 3, -3, 4, -4])
        {
            Vect spot = new(steps * Step, FootSpot, 0);
            if (!balls.ball.Any(ball => ball.in_game && Vect.Distance(ball.r, spot) < ball.d)) return spot;
        }

        return new Vect(0, FootSpot, 0);
    }
}
