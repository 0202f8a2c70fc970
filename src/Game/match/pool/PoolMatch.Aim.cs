namespace Felthaven.Game.Match.Pool;

/// <summary>Suggests where a pool player should aim at the start of a turn.</summary>
public sealed partial class PoolMatch
{
    const int LeftBlocked = 1, RightBlocked = 2;

    /// <summary>
    /// Chooses among the balls that may be hit first: one that can be potted, else the nearest that the cue ball can reach, on its open
    /// side if another ball covers part of it. For a pot, three of the corner pockets, 3 to 5, are preferred.
    /// </summary>
    protected override double? FindAim(GameManager table)
    {
        PoolTurn turn = Turn;
        Vect from = table.GetBall(PoolBalls.CueBall)!.r;
        double? pot = null, nearest = null, hidden = null;
        int potPocket = -1;
        double nearestWay = double.MaxValue, hiddenWay = double.MaxValue;
        for (int i = 1; i < table.GetBallCount(); i++)
        {
            if (!turn.Table.Contains(i) || !Judge.MayHitFirst(turn, i) || (i == PoolBalls.Black && IsBlackForLater(turn))) continue;
            Vect ball = table.GetBall(i)!.r;
            double way = Vect.Distance(from, ball);
            if (FindOpenSide(table, from, i) is not { } angle)
            {
                if (way < hiddenWay) (hidden, hiddenWay) = (Angle(from, ball), way);
                continue;
            }

            if (way < nearestWay) (nearest, nearestWay) = (angle, way);
            if (angle != Angle(from, ball)) continue;
            int blocked = MatchHelper.GetPocketBallBlockedMask(from, ball, BallPoolDef.BALL_CUSHION3_R);
            BordersType walls = table.GetBordesType();
            for (int pocket = 0; pocket < walls.holenr; pocket++)
            {
                if (!GoesIn(from, ball, walls.hole[pocket].pos, blocked)) continue;
                if (pot == null || (pocket >= 3 && potPocket < 3)) (pot, potPocket) = (angle, pocket);
            }
        }

        return pot ?? nearest ?? hidden;
    }

    /// <summary>Whether the black ball may be hit but shouldn't be, because nobody has a group yet.</summary>
    static bool IsBlackForLater(PoolTurn turn) => turn.Group == PlayBallType.None && turn.Cards.IsEmpty && turn.Table.Count > 1;

    /// <summary>Finds an angle at which the cue ball hits this ball before any other, as full as possible; null if there is none.</summary>
    static double? FindOpenSide(GameManager table, Vect from, int ball)
    {
        Vect to = table.GetBall(ball)!.r;
        Vect along = Vect.vec_unit(to - from);
        Vect aside = new(-along.y, along.x, 0);
        foreach (double share in (ReadOnlySpan<double>)[0, 0.4, -0.4, 0.8, -0.8])
        {
            Vect goal = to + aside * (share * BallPoolDef.BALL_D);
            if (table.FindFirstTouch(PoolBalls.CueBall, goal - from) is { What: TouchKind.Ball } touch && touch.Number == ball)
                return Angle(from, goal);
        }

        return null;
    }

    static double Angle(Vect from, Vect to) => Vect.ComputeAngleBAC(from, from + Vect.one_y, to);

    /// <summary>
    /// Whether the ball can be potted in this pocket: the cut isn't too thin, the cue ball is no farther from the ball than the pocket is,
    /// and the side to be hit is free.
    /// </summary>
    static bool GoesIn(Vect from, Vect ball, Vect pocket, int blocked)
    {
        const double ThinnestCut = 95;
        double angle = Vect.ComputeAngleBAC(ball, from, pocket);
        return Math.Abs(angle) >= ThinnestCut
            && Vect.Distance(ball, from) <= Vect.Distance(ball, pocket)
            && ((blocked & LeftBlocked) == 0 || angle <= 0)
            && ((blocked & RightBlocked) == 0 || angle >= 0);
    }
}
