namespace Felthaven.Core.Physics;

/// <summary>
/// The table of event missions: balls in two columns, some of them worth something special, and a hammer that drives all balls away from a
/// point.
/// </summary>
public partial class TableWorld
{
    const int EventBalls = 16;

    static readonly double[] eventRows = [-0.7f, -0.5, -0.3f, -0.1f, 0.1f, 0.3f, 0.5, 0.7f];

    readonly SimpleRandom random = new();

    /// <param name="breakStrength">The speed above which a hit lowers an obstacle's <see cref="ObstacleType.break_count"/>.</param>
    /// <param name="breakWeight">How much of an obstacle's strength a hit takes for each m/s.</param>
    public void EnterEventMission(int randomSeed, double breakStrength, double breakWeight)
    {
        obstacles.obs.Clear();
        random.seed(randomSeed);
        gameType = PhysicGameType.GAME_8BALL;
        Physic.set_physic_mode(physic_mode.mode_8ball);
        Create8BallEventMission();
        Create6HoleWalls();
        InitFreeBallArea();
        Physic.set_obstacle_break_strength(breakStrength);
        Physic.set_obstacle_break_value_weight(breakWeight);
    }

    public void Create8BallEventMission()
    {
        SetCueBallIndex(0);
        SetBalls(PhysicGameType.GAME_8BALL, NewBalls.Pool(EventBalls));
        PlaceColumns();
    }

    /// <summary>Brings all balls back into play, in their columns; the cue ball stays where it lies.</summary>
    public void Reset8BallEventMission()
    {
        for (int i = 0; i < balls.nr; i++) InitBall(i);
        PlaceColumns();
    }

    /// <summary>Drives all balls away from a point, all at the same speed.</summary>
    public void UseItemHammer8BallSpread(Vect centre, double power)
    {
        const double Spread = 0.5;
        BeginShot();
        Physic.break_shot_off();
        double speed = Between(power - Spread, power + Spread);
        Vect cueBallWay = AwayFrom(centre, balls.ball[0]);
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball is { in_game: true, in_table_show: true }) ball.v = (i == 0 ? cueBallWay : AwayFrom(centre, ball)) * speed;
        }

        Physic.set_whiteball_fcv(cueBallWay);
        whiteBallFCV = default;
    }

    /// <summary>Brings a missing ball back to the middle of the table, and marks it as special; null if no ball is missing.</summary>
    public BallType? TakeSpecialBall(int special_type, int special_value)
    {
        BallType? ball = balls.ball.Take(balls.nr).Skip(1).FirstOrDefault(static ball => !ball.in_game || !ball.in_table_show);
        if (ball == null) return null;
        InitBallCenter(ball);
        (ball.special_type, ball.special_value) = (special_type, special_value);
        return ball;
    }

    /// <summary>Like <see cref="TakeSpecialBall"/>, but puts the ball on a random free place; null also if none is found.</summary>
    /// <param name="pos_rate_value">The share of the table that is left out at its edges.</param>
    public BallType? CreateSpecialBall(int special_type, int special_value, double pos_rate_value)
    {
        const int Tries = 1000;
        if (TakeSpecialBall(special_type, special_value) is not { } ball) return null;
        double inside = 1 - pos_rate_value;
        for (int i = 0; i < Tries; i++)
        {
            ball.r = new Vect(
                Between(validBallArea.left, validBallArea.right) * inside, Between(validBallArea.bottom, validBallArea.top) * inside, 0);
            if (IsFreeAround(ball)) return ball;
        }

        ball.in_game = ball.in_table_show = false;
        ball.special_type = ball.special_value = 0;
        return null;
    }

    /// <summary>Hides a special ball inside an obstacle, for players who break it.</summary>
    public BallType? CreateObstacleScoreBall(int special_type, int special_value, ObstacleType obs)
    {
        const double Edge = 0.1;
        BallType? ball = CreateSpecialBall(special_type, special_value, Edge);
        if (ball != null) ball.r = obs.r;
        return ball;
    }

    void PlaceColumns()
    {
        const double Aside = 0.2f;
        for (int i = 0; i < EventBalls - 1; i++)
        {
            balls.ball[i + 1].r = new Vect(i < eventRows.Length ? -Aside : Aside, eventRows[i % eventRows.Length], 0);
        }
    }

    bool IsFreeAround(BallType ball)
    {
        double apart = 2 * ball.d;
        return !balls.ball.Any(other =>
            other != ball && other is { in_game: true, in_table_show: true } && Vect.Distance(other.r, ball.r) < apart)
            && !obstacles.obs.Exists(obstacle => obstacle.in_game && Vect.Distance(obstacle.r, ball.r) < apart);
    }

    Vect AwayFrom(Vect centre, BallType ball)
    {
        Vect way = ball.r - centre;
        while (way == default) way = new Vect(Between(-1, 1), Between(-1, 1), 0);
        return Vect.Normalize(way);
    }

    double Between(double from, double to) => from + (to - from) * random.rand() / short.MaxValue;
}
