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

    readonly int[] cushions = new int[16];
    readonly bool[] said = new bool[(int)NarrationType.LastBallRemain + 1];
    BallSet potted, scored;
    int quietTurns;

    /// <summary>A foul, or a lost frame: nothing in this shot deserves praise any more.</summary>
    bool isSpoilt;

    static GameManager Table => GameManager.Instant!;

    public void NextTurn()
    {
        quietTurns++;
        potted = scored = default;
        isSpoilt = false;
        Array.Clear(cushions);
        Array.Clear(said);
        PoolTurn turn = match.Turn;
        if (!turn.Table.IsEmpty && IsLast(turn)) Speak(NarrationType.LastBallRemain, PoolBalls.CueBall);
    }

    /// <summary>In a race the 9 always comes back.</summary>
    bool IsLast(in PoolTurn turn) => !turn.Cards.IsEmpty ? turn.Cards.Count == 1
        : turn.Group == PlayBallType.NineBall ? !match.isRaceMatch && turn.Table.Lowest == PoolBalls.Nine
        : turn.IsForBlack;

    /// <summary>While the balls roll.</summary>
    public void UpdateFrame()
    {
        PoolTurn turn = match.Turn;
        int first = Table.Physic.first_collision_ball_id();
        if (first > 0 && !match.Judge.MayHitFirst(turn, first)) Regret(NarrationType.OtherBallCollision, PoolBalls.CueBall);
        BallsType balls = Table.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game) continue;
            if (ball.in_hole == 0) WatchJaws(turn, ball);
            else if (!potted.Contains(i)) WatchPot(turn, ball);
        }

        // Until the cue ball rests it can still spoil a victory.
        if (scored.Contains(PoolBalls.Nine) && !turn.IsBreak && balls.ball[PoolBalls.CueBall].v == default) SayNine(turn);
    }

    /// <summary>All balls rest, and nothing can go wrong any more.</summary>
    public void End(PoolVerdict shot)
    {
        if (shot.Winner == match.Turn.Seat && scored.Contains(PoolBalls.Nine)) SayNine(match.Turn);
    }

    /// <summary>One word for one ball, the most telling.</summary>
    void WatchPot(in PoolTurn turn, BallType ball)
    {
        int number = ball.nr;
        potted |= BallSet.One(number);
        if (number == PoolBalls.CueBall)
        {
            Regret(NarrationType.CueBallPocket, number);
            return;
        }

        bool isFirst = scored.IsEmpty, counts = match.Judge.Scores(turn, new PottedBall(number, Pockets.OnScreen(ball.in_hole)));
        if (counts) scored |= BallSet.One(number);
        if (match.Judge is EightBallJudge && number == PoolBalls.Black) WatchBlack(turn);
        else if (isSpoilt || IsVictory(turn, number)) return;
        else if (turn.IsBreak && counts) Speak(NarrationType.BreakShotPocket, PoolBalls.CueBall);
        else if (counts) Praise(ball, isFirst);
        else if (isFirst && IsOthers(turn, number)) Speak(NarrationType.OtherBallPocket, number);
    }

    void Praise(BallType ball, bool isFirst)
    {
        double speed = Vect.vec_abs(ball.v);
        if (!isFirst) Speak(NarrationType.DoublePocket, PoolBalls.CueBall);
        else if (speed > Fast && Chance(50)) Speak(NarrationType.PowerBallPocket, ball.nr);
        else if (IsSoft(speed)) Speak(NarrationType.SlowBallPocket, ball.nr);
    }

    /// <summary>On the break it wins, and as the last ball it needs no comment.</summary>
    void WatchBlack(in PoolTurn turn)
    {
        if (!turn.IsBreak && !turn.IsForBlack) Regret(NarrationType.Ball8Pocket, PoolBalls.Black);
    }

    /// <summary>The 9 gets its word a little later.</summary>
    bool IsVictory(in PoolTurn turn, int ball) => ball == PoolBalls.Nine && turn.Group == PlayBallType.NineBall && !match.isRaceMatch;

    void SayNine(in PoolTurn turn)
    {
        if (!isSpoilt && IsVictory(turn, PoolBalls.Nine)) Speak(NarrationType.Ball9Pocket, PoolBalls.Nine);
    }

    /// <summary>The opponent had to pot it.</summary>
    static bool IsOthers(in PoolTurn turn, int ball) => (turn.OpponentsCards | PoolBalls.Of(PoolBalls.Other(turn.Group))).Contains(ball);

    bool IsSoft(double speed) =>
        said[(int)NarrationType.NearPocketCollision] || speed < Slow || (speed < Fast / 2 && Chance(Talkative()));

    /// <summary>One of the shooter's comes off its first cushion right beside a pocket.</summary>
    void WatchJaws(in PoolTurn turn, BallType ball)
    {
        if (isSpoilt || turn.IsBreak || ball.wallcnt != 1 || cushions[ball.nr] == 1 || ball.final_wall_id > LastLongCushion || !IsOwn(turn, ball.nr)) return;
        cushions[ball.nr] = 1;
        for (int pocket = 0; pocket < Pockets.Count; pocket++)
        {
            if (Vect.Distance(ball.r, Table.TransHolePosFromAI(pocket)) >= AtTheJaws) continue;
            Speak(NarrationType.NearPocketCollision, ball.nr);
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

    /// <summary>The shooter is meant to pot it. Any ball counts at 9-ball, and any but the black one as long as nobody has a group.</summary>
    bool IsOwn(in PoolTurn turn, int ball)
    {
        if (ball == PoolBalls.CueBall) return false;
        if (turn.Group == PlayBallType.NineBall) return true;
        if (turn.IsBreak || (turn.Group == PlayBallType.None && turn.Cards.IsEmpty)) return ball != PoolBalls.Black;
        return match.Judge.MayHitFirst(turn, ball);
    }

    /// <summary>Players have to know it: no praise follows, and of two such words the last one counts.</summary>
    void Regret(NarrationType type, int ball)
    {
        isSpoilt = true;
        Speak(type, ball);
    }

    void Speak(NarrationType type, int ball)
    {
        if (said[(int)type]) return;
        said[(int)type] = true;
        quietTurns = 0;
        CommentaryBubble.Instant?.Show(type, ball);
    }
}
