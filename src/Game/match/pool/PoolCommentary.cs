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
    const int LastLongCushion = 5;

    /// <summary>Praise for the way in which a ball drops wears out: after so many turns it may be heard again.</summary>
    const int PraiseRests = 6;

    readonly int[] cushions = new int[16];
    readonly bool[] said = new bool[(int)NarrationType.LastBallRemain + 1];
    BallSet potted, scored, rattled;
    int quietTurns, softRests;
    PoolVerdict ending;
    BallSet willDrop;

    static GameManager Table => GameManager.Instant!;

    public void NextTurn()
    {
        quietTurns++;
        softRests--;
        potted = scored = rattled = default;
        Array.Clear(cushions);
        Array.Clear(said);
        PoolTurn turn = match.Turn;
        if (!turn.Table.IsEmpty && IsLast(turn)) Speak(NarrationType.LastBallRemain, PoolBalls.CueBall);
    }

    /// <summary>A shot is struck.</summary>
    /// <param name="report">What it will have done when all balls rest: the table has foreseen it.</param>
    /// <param name="verdict">And what that will be worth.</param>
    public void Begin(PoolReport report, PoolVerdict verdict) =>
        (ending, willDrop) = (verdict, BallSet.Of(report.Potted.Select(static one => one.Ball)));

    /// <summary>A foul, or a lost frame: nothing in this shot deserves praise.</summary>
    bool IsSpoilt(in PoolTurn turn) => ending.Foul != PoolFoul.None || (ending.Winner is { } winner && winner != turn.Seat);

    /// <summary>In a race the ball that wins always comes back.</summary>
    bool IsLast(in PoolTurn turn) => !turn.Cards.IsEmpty ? turn.Cards.Count == 1
        : match.Judge.SharesBalls ? !match.isRaceMatch && turn.Table.Lowest == match.Judge.WinningBall
        : turn.IsForBlack;

    /// <summary>While the balls roll.</summary>
    public void UpdateFrame()
    {
        PoolTurn turn = match.Turn;
        int first = Table.Physic.first_collision_ball_id();
        // What is read as the foul in the end he doesn't explain by another one.
        if (first > 0 && ending.Foul != PoolFoul.NoCushion && !match.Judge.MayHitFirst(turn, first)) Speak(NarrationType.OtherBallCollision, PoolBalls.CueBall);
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
        potted |= BallSet.One(number);
        if (number == PoolBalls.CueBall)
        {
            Speak(NarrationType.CueBallPocket, number);
            return;
        }

        bool isFirst = scored.IsEmpty, counts = match.Judge.Scores(turn, new PottedBall(number, Pockets.OnScreen(ball.in_hole)));
        if (counts) scored |= BallSet.One(number);
        if (number == match.Judge.WinningBall && !match.Judge.SharesBalls) WatchBlack(turn);
        else if (IsSpoilt(turn)) return;
        else if (number == match.Judge.WinningBall && ending.Winner != null) Speak(NarrationType.Ball9Pocket, number);
        else if (turn.IsBreak && counts) Speak(NarrationType.BreakShotPocket, PoolBalls.CueBall);
        else if (counts) Praise(ball, isFirst);
        else if (ending.Scored.IsEmpty && IsOthers(turn, number)) Speak(NarrationType.OtherBallPocket, number);
    }

    void Praise(BallType ball, bool isFirst)
    {
        double speed = Vect.vec_abs(ball.v);
        if (!isFirst) Speak(NarrationType.DoublePocket, PoolBalls.CueBall);
        else if (speed > Fast && Chance(50)) Speak(NarrationType.PowerBallPocket, ball.nr);
        else if (softRests <= 0 && (rattled.Contains(ball.nr) || IsSoft(speed)))
        {
            Speak(NarrationType.SlowBallPocket, ball.nr);
            softRests = PraiseRests;
        }
    }

    /// <summary>On the break it wins, and as the last ball it needs no comment.</summary>
    void WatchBlack(in PoolTurn turn)
    {
        if (!turn.IsBreak && !turn.IsForBlack) Speak(NarrationType.Ball8Pocket, PoolBalls.Black);
    }

    /// <summary>The opponent had to pot it.</summary>
    static bool IsOthers(in PoolTurn turn, int ball) => (turn.OpponentsCards | PoolBalls.Of(PoolBalls.Other(turn.Group))).Contains(ball);

    bool IsSoft(double speed) => speed < Slow || (speed < Fast / 2 && Chance(Talkative()));

    /// <summary>One of the shooter's comes off its first cushion right beside a pocket. It may still drop into another one.</summary>
    void WatchJaws(in PoolTurn turn, BallType ball)
    {
        if (turn.IsBreak || ball.wallcnt != 1 || cushions[ball.nr] == 1 || ball.final_wall_id > LastLongCushion || IsSpoilt(turn) || !IsOwn(turn, ball.nr)) return;
        cushions[ball.nr] = 1;
        for (int pocket = 0; pocket < Pockets.Count; pocket++)
        {
            if (Vect.Distance(ball.r, Table.TransHolePosFromAI(pocket)) >= AtTheJaws) continue;
            if (willDrop.Contains(ball.nr)) rattled |= BallSet.One(ball.nr);
            else if (ending.Scored.IsEmpty) Speak(NarrationType.NearPocketCollision, ball.nr);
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

    /// <summary>The shooter is meant to pot it. Any ball counts where both play the same, and any but the black one as long as nobody has a group.</summary>
    bool IsOwn(in PoolTurn turn, int ball)
    {
        if (ball == PoolBalls.CueBall) return false;
        if (match.Judge.SharesBalls) return true;
        if (turn.IsBreak || (turn.Group == PlayBallType.None && turn.Cards.IsEmpty)) return ball != PoolBalls.Black;
        return match.Judge.MayHitFirst(turn, ball);
    }

    void Speak(NarrationType type, int ball)
    {
        if (said[(int)type]) return;
        said[(int)type] = true;
        quietTurns = 0;
        CommentaryBubble.Instant?.Show(type, ball);
    }
}
