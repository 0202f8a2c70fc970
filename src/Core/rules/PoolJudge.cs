using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Rules;

/// <summary>
/// The rules of a pool game. Practice and server ask the same judge about a shot; the aim line and the computer player ask it what may be
/// hit. It needs no simulation: the report of a shot and the turn before it are enough.
/// </summary>
public abstract class PoolJudge : GameJudge
{
    /// <summary>Object balls that have to reach a cushion or a pocket on a break.</summary>
    const int BreakBalls = 4;

    /// <summary>Null for the rules of carom, and for unknown ones.</summary>
    public static PoolJudge? For(EGAME_ROOM_RULE1 rule) => Of(rule) as PoolJudge;

    /// <summary>The balls of a full rack.</summary>
    public abstract BallSet Rack { get; }

    /// <summary>The ball that wins the frame when it is potted fairly at the right time; 0 if no single ball decides.</summary>
    public abstract int WinningBall { get; }

    /// <summary>Whether both players play the same balls, the lowest first; otherwise each has their own.</summary>
    public abstract bool SharesBalls { get; }

    /// <summary>The rules of the same game in a race, where each player alone pots as many balls as possible.</summary>
    public abstract PoolJudge ForRace { get; }

    /// <summary>The first turn of a frame.</summary>
    public PoolTurn Begin(int seat) => new() { Seat = seat, IsBreak = true, Table = Rack };

    /// <summary>Whether the shooter has to call a pocket before the shot.</summary>
    public virtual bool MustCall(in PoolTurn turn) => false;

    /// <summary>Whether the cue ball may meet this ball before any other.</summary>
    public bool MayHitFirst(in PoolTurn turn, int ball) => turn.IsBreak || IsTarget(turn, ball);

    /// <summary>Whether this ball counts for the shooter if it drops into this pocket without a foul.</summary>
    public abstract bool Scores(in PoolTurn turn, PottedBall potted);

    /// <summary>
    /// Whether a potted ball wins the reward that waits at its pocket. The client shows that while the balls still roll, so a cue ball that
    /// drops later changes nothing.
    /// </summary>
    /// <param name="turn">The turn before the shot.</param>
    /// <param name="firstBall">The ball that the cue ball met first; below 1 for none.</param>
    public bool WinsBonus(in PoolTurn turn, int firstBall, PottedBall potted) =>
        firstBall > 0 && MayHitFirst(turn, firstBall) && Scores(turn, potted);

    public PoolVerdict Judge(in PoolTurn turn, PoolReport shot)
    {
        PoolFoul foul = FoulOf(turn, shot);
        BallSet potted = BallSet.Of(shot.Potted.Select(one => one.Ball)), scored = default;
        PlayBallType group = PlayBallType.None;
        if (foul == PoolFoul.None)
        {
            foreach (PottedBall one in shot.Potted)
            {
                if (!Scores(turn, one)) continue;
                scored |= BallSet.One(one.Ball);
                if (group == PlayBallType.None) group = GroupBy(turn, shot.FirstBall, one.Ball);
            }
        }

        int? returned = ReturnedBall(shot, foul);
        if (returned is { } back) potted -= BallSet.One(back);
        PoolTurn after = turn with
        {
            IsBreak = false,
            BallInHand = false,
            Table = turn.Table - potted,
            Group = group == PlayBallType.None ? turn.Group : group,
            Cards = turn.Cards - potted,
            OpponentsCards = turn.OpponentsCards - potted,
            CalledPocket = null,
        };
        return new PoolVerdict
        {
            Foul = foul,
            Group = group,
            Scored = scored,
            Returned = returned,
            Winner = ShooterWins(turn, shot, foul, after) switch
            {
                true => turn.Seat,
                false => 1 - turn.Seat,
                null => null,
            },
            Next = scored.IsEmpty ? AfterMiss(after, shot, foul) : after,
        };
    }

    /// <summary>Judges a turn in which the shooter ran out of time. If it was the break, the opponent breaks.</summary>
    public static PoolVerdict JudgeTimeOut(in PoolTurn turn) => new()
    {
        Foul = PoolFoul.TimeOut,
        Next = turn.Passed() with { BallInHand = !turn.IsBreak },
    };

    /// <summary>Whether the shooter may hit this ball first. Not asked on the break, when any ball will do.</summary>
    protected abstract bool IsTarget(in PoolTurn turn, int ball);

    /// <summary>True if the shooter has won the frame, false if the opponent has; null while it goes on.</summary>
    protected abstract bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after);

    /// <summary>The next turn when nothing was scored.</summary>
    protected virtual PoolTurn AfterMiss(in PoolTurn after, PoolReport shot, PoolFoul foul) =>
        after.Passed() with { BallInHand = foul != PoolFoul.None };

    protected virtual PlayBallType GroupBy(in PoolTurn turn, int firstBall, int potted) => PlayBallType.None;

    protected virtual int? ReturnedBall(PoolReport shot, PoolFoul foul) => null;

    PoolFoul FoulOf(in PoolTurn turn, PoolReport shot)
    {
        if (shot.FirstBall == 0) return PoolFoul.NothingHit;
        if (shot.Potted.Any(one => one.Ball == PoolBalls.CueBall)) return PoolFoul.CueBallPotted;
        if (shot.Moved.IsEmpty) return PoolFoul.NoCushion;
        if (turn.IsBreak && (shot.Moved & Rack).Count < BreakBalls) return PoolFoul.WeakBreak;
        return MayHitFirst(turn, shot.FirstBall) ? PoolFoul.None : PoolFoul.WrongBall;
    }
}
