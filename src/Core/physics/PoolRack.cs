namespace Felthaven.Core.Physics;

/// <summary>Racks the balls by the seed that both players share, draw by draw, so that both see the same break.</summary>
public static class PoolRack
{
    /// <summary>The distance between neighbours in a row: a little more than a diameter, so that the balls don't touch.</summary>
    const double Step = 0.05795010215213292;
    const double RowHeight = 0.8660253882408142;

    static readonly Vect RowLeft = new(-0.5 * Step, RowHeight * Step, 0);
    static readonly Vect RowRight = new(0.5 * Step, RowHeight * Step, 0);
    static readonly Vect Right = new(Step, 0, 0);

    static readonly Vect CueSpot = new(BallPoolDef.QUEUE_BALL_INIT_X, BallPoolDef.QUEUE_BALL_INIT_Y, 0);
    static readonly Vect FootSpot = new(BallPoolDef.FIRST_BALL_INIT_X, BallPoolDef.FIRST_BALL_INIT_Y, 0);

    /// <summary>The 8 in the middle, a solid and a stripe in the back corners, chance for the rest.</summary>
    public static BallType[] EightBall(int randomSeed)
    {
        SimpleRandom random = new();
        random.seed(randomSeed);
        int solid = random.rand() % 7 + 1;
        int stripe = random.rand() % 7 + 9;
        return Rack(Triangle(), random, new() { [5] = 8, [11] = solid, [15] = stripe });
    }

    /// <summary>The 1 in front, the 9 in the middle.</summary>
    public static BallType[] NineBall(int randomSeed)
    {
        SimpleRandom random = new();
        random.seed(randomSeed);
        return Rack(Diamond(), random, new() { [1] = 1, [5] = 9 });
    }

    /// <summary>
    /// Pushes the racked balls together and each a little aside, as a hand with a triangle does. Perfect racks would all break alike: a
    /// break that has won one frame could win every frame.
    /// </summary>
    public static void PushTogether(BallType[] balls, int randomSeed)
    {
        // The share by which each ball comes nearer to the foot spot, and how many metres it may lie aside. With more of either, two balls
        // could touch.
        const double Closer = 0.01, Hair = 0.00008;
        SimpleRandom random = new();
        random.seed(randomSeed);
        foreach (BallType ball in balls.AsSpan(1)) ball.r += (FootSpot - ball.r) * Closer + new Vect(Aside(), Aside(), 0);

        double Aside() => (random.rand() / 16383.5 - 1) * Hair;
    }

    static BallType[] Rack(Vect[] positions, SimpleRandom random, Dictionary<int, int> fixedBalls)
    {
        BallType[] balls = NewBalls.Pool(positions.Length);
        balls[0].r = positions[0];
        List<int> left = [.. Enumerable.Range(1, positions.Length - 1).Where(ball => !fixedBalls.ContainsValue(ball))];
        for (int position = 1; position < positions.Length; position++)
        {
            if (!fixedBalls.TryGetValue(position, out int ball))
            {
                int drawn = random.rand() % left.Count;
                ball = left[drawn];
                left.RemoveAt(drawn);
            }
            balls[ball].r = positions[position];
        }
        return balls;
    }

    /// <summary>
    /// The cue ball's place, then those of the rack, row by row. The sums keep this order, so that both players' racks match to the last
    /// bit.
    /// </summary>
    static Vect[] Triangle()
    {
        List<Vect> positions = [CueSpot];
        Vect rowStart = FootSpot;
        for (int row = 1; row <= 5; row++)
        {
            Vect position = rowStart;
            for (int i = 0; i < row; i++)
            {
                positions.Add(position);
                position += Right;
            }
            rowStart += RowLeft;
        }
        return [.. positions];
    }

    static Vect[] Diamond()
    {
        Vect[] triangle = Triangle();
        Vect left = triangle[4] + RowRight;
        return [.. triangle[..7], left, left + Right, left + RowRight];
    }
}
