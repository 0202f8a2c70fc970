namespace Felthaven.Game.Match.Pool;

/// <summary>
/// Watches a shot at pool and says a word where something happens, each kind once. The longer it has been silent, the sooner an
/// ordinary pot gets one.
/// </summary>
public sealed class PoolCommentary(PoolMatch match)
{
    public enum NarrationType
    {
        BreakShotPocket = 0,
        CueBallPocket = 1,
        Ball8Pocket = 2,
        Ball9Pocket = 3,
        DoublePocket = 4,
        OtherBallPocket = 5,
        PowerBallPocket = 6,
        SlowBallPocket = 7,
        OtherBallCollision = 8,
        NearPocketCollision = 9,
        LastBallRemain = 10,
    }

    /// <summary>Lengths of the ball's speed.</summary>
    const double Fast = 6, Slow = 1.05;

    /// <summary>From the aim point of a pocket.</summary>
    const double AtTheJaws = 0.05;
    const int Pockets = 6, LastLongCushion = 5;

    readonly int[] cushions = new int[16];
    readonly bool[] said = new bool[(int)NarrationType.LastBallRemain + 1];
    BallSet potted;
    int quietTurns;

    static GameManager Table => GameManager.Instant!;

    public void NextTurn()
    {
        quietTurns++;
        potted = default;
        Array.Clear(cushions);
        Array.Clear(said);
        PoolTurn turn = match.Turn;
        bool isLast = turn.Group == PlayBallType.NineBall ? turn.Table.Lowest == PoolBalls.Nine : turn.IsForBlack;
        if (isLast && !turn.Table.IsEmpty) Say(NarrationType.LastBallRemain, PoolBalls.CueBall);
    }

    /// <summary>While the balls roll.</summary>
    public void UpdateFrame()
    {
        PoolTurn turn = match.Turn;
        int first = Table.Physic.first_collision_ball_id();
        if (first > 0 && !match.Judge.MayHitFirst(turn, first)) Say(NarrationType.OtherBallCollision, PoolBalls.CueBall);
        BallsType balls = Table.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game) continue;
            if (ball.in_hole == 0) WatchJaws(turn, ball);
            else if (!potted.Contains(i)) WatchPot(turn, ball);
        }
    }

    /// <summary>One word for one ball, the most telling.</summary>
    void WatchPot(in PoolTurn turn, BallType ball)
    {
        int number = ball.nr;
        int before = (potted & PoolBalls.Of(turn.Group)).Count;
        bool wasCueBall = potted.Contains(PoolBalls.CueBall), isOwn = IsOwn(turn, number);
        potted |= BallSet.One(number);
        double speed = Vect.vec_abs(ball.v);
        if (number == PoolBalls.CueBall) Say(NarrationType.CueBallPocket, number);
        else if (turn.Group == PlayBallType.NineBall && number == PoolBalls.Nine) Say(NarrationType.Ball9Pocket, number);
        else if (turn.Group != PlayBallType.NineBall && number == PoolBalls.Black) SayBlack(turn);
        else if (turn.IsBreak) Say(NarrationType.BreakShotPocket, PoolBalls.CueBall);
        else if (!isOwn && !HasOwn(turn)) Say(NarrationType.OtherBallPocket, number);
        else if (before > 0) Say(NarrationType.DoublePocket, PoolBalls.CueBall);
        else if (speed > Fast && Chance(50)) Say(NarrationType.PowerBallPocket, number);
        else if (isOwn && !wasCueBall && IsSoft(speed)) Say(NarrationType.SlowBallPocket, number);
    }

    /// <summary>One that ends the frame well needs no comment.</summary>
    void SayBlack(in PoolTurn turn)
    {
        if (!turn.IsForBlack) Say(NarrationType.Ball8Pocket, PoolBalls.Black);
    }

    bool IsSoft(double speed) =>
        said[(int)NarrationType.NearPocketCollision] || speed < Slow || (speed < Fast / 2 && Chance(Talkative()));

    /// <summary>One of the shooter's comes off its first cushion right beside a pocket.</summary>
    void WatchJaws(in PoolTurn turn, BallType ball)
    {
        if (turn.IsBreak || ball.wallcnt != 1 || cushions[ball.nr] == 1 || ball.final_wall_id > LastLongCushion || !IsOwn(turn, ball.nr)) return;
        cushions[ball.nr] = 1;
        for (int pocket = 0; pocket < Pockets; pocket++)
        {
            if (Vect.Distance(ball.r, Table.TransHolePosFromAI(pocket)) >= AtTheJaws) continue;
            Say(NarrationType.NearPocketCollision, ball.nr);
            return;
        }
    }

    int Talkative() => quietTurns switch
    {
        < 3 => 0,
        3 => 30,
        4 => 50,
        5 => 70,
        _ => 80,
    };

    static bool Chance(int percent) => Stage.Random.Whole(0, 100) < percent;

    bool HasOwn(in PoolTurn turn)
    {
        for (int ball = 1; ball < cushions.Length; ball++)
        {
            if (potted.Contains(ball) && IsOwn(turn, ball)) return true;
        }

        return false;
    }

    /// <summary>The shooter is meant to pot it. Any ball counts at 9-ball, and any but the black one as long as nobody has a group.</summary>
    bool IsOwn(in PoolTurn turn, int ball)
    {
        if (ball == PoolBalls.CueBall) return false;
        if (turn.Group == PlayBallType.NineBall) return true;
        if (turn.IsBreak || (turn.Group == PlayBallType.None && turn.Cards.IsEmpty)) return ball != PoolBalls.Black;
        return match.Judge.MayHitFirst(turn, ball);
    }

    void Say(NarrationType type, int ball)
    {
        if (said[(int)type]) return;
        said[(int)type] = true;
        quietTurns = 0;
        CommentaryBubble.Instant?.Show(type, ball);
    }
}
