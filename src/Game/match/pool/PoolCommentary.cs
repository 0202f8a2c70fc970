namespace Felthaven.Game.Match.Pool;

/// <summary>
/// Comments on a pool shot while it runs, once for each kind of event. The longer it has been silent, the more likely it praises an
/// ordinary pot.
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

    /// <summary>Speeds of a ball as it drops, in metres per second.</summary>
    const double Fast = 6, Slow = 1.05;

    /// <summary>Metres from a pocket's aim point within which a ball counts as right beside the pocket.</summary>
    const double AtTheJaws = 0.05;
    const int LastLongCushion = 5;

    /// <summary>Turns that have to pass before a softly potted ball is praised again.</summary>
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

    /// <summary>Called when a shot is struck.</summary>
    /// <param name="report">What the shot will have done in the end, which the table has worked out in advance.</param>
    /// <param name="verdict">What the rules will say to that.</param>
    public void Begin(PoolReport report, PoolVerdict verdict) =>
        (ending, willDrop) = (verdict, BallSet.Of(report.Potted.Select(static one => one.Ball)));

    /// <summary>Whether the shot will be a foul or lose the frame, so that nothing in it deserves praise.</summary>
    bool IsSpoilt(in PoolTurn turn) => ending.Foul != PoolFoul.None || (ending.Winner is { } winner && winner != turn.Seat);

    /// <summary>Whether the shooter plays for the last ball. In a 9-ball race there is none, as the 9 is always spotted again.</summary>
    bool IsLast(in PoolTurn turn) => !turn.Cards.IsEmpty ? turn.Cards.Count == 1
        : match.Judge.SharesBalls ? !match.isRaceMatch && turn.Table.Lowest == match.Judge.WinningBall
        : turn.IsForBlack;

    /// <summary>Called in each step while the balls roll.</summary>
    public void UpdateFrame()
    {
        PoolTurn turn = match.Turn;
        int first = Table.Physic.first_collision_ball_id();
        // If the shot ends as a foul for reaching no cushion, players read that, so a wrong first ball isn't mentioned as well.
        if (first > 0 && ending.Foul != PoolFoul.NoCushion && !match.Judge.MayHitFirst(turn, first))
            Speak(NarrationType.OtherBallCollision, PoolBalls.CueBall);
        BallsType balls = Table.GetBallsType();
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (!ball.in_game) continue;
            if (ball.in_hole == 0) WatchJaws(turn, ball);
            else if (!potted.Contains(i)) WatchPot(turn, ball);
        }
    }

    /// <summary>Makes at most one comment on a potted ball: the most important.</summary>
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

    /// <summary>
    /// Comments on the black ball only when it drops too early. On the break it wins, and as the last ball it is expected.
    /// </summary>
    void WatchBlack(in PoolTurn turn)
    {
        if (!turn.IsBreak && !turn.IsForBlack) Speak(NarrationType.Ball8Pocket, PoolBalls.Black);
    }

    /// <summary>Whether this is one of the opponent's balls.</summary>
    static bool IsOthers(in PoolTurn turn, int ball) => (turn.OpponentsCards | PoolBalls.Of(PoolBalls.Other(turn.Group))).Contains(ball);

    bool IsSoft(double speed) => speed < Slow || (speed < Fast / 2 && Chance(Talkative()));

    /// <summary>
    /// Notices when one of the shooter's balls hits its first cushion right beside a pocket. It may still drop, even into another pocket.
    /// </summary>
    void WatchJaws(in PoolTurn turn, BallType ball)
    {
        if (turn.IsBreak || ball.wallcnt != 1 || cushions[ball.nr] == 1
            || ball.final_wall_id > LastLongCushion || IsSpoilt(turn) || !IsOwn(turn, ball.nr))
            return;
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

    /// <summary>
    /// Whether the shooter wants to pot this ball: any where both play the same balls, any but the black one while nobody has a group.
    /// </summary>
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
