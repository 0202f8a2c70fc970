using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Rules;

/// <summary>
/// The rules of a pool game. Practice and server ask the same judge about a shot; the aim line and the computer player ask it
/// what may be hit. It needs no balls that roll: the report of a shot and the turn before it are enough.
/// </summary>
public abstract class PoolJudge : GameJudge
{
    /// <summary>Object balls that have to reach a cushion or a pocket on a break.</summary>
    const int BreakBalls = 4;

    /// <summary>Null where the room plays carom.</summary>
    public static PoolJudge? For(EGAME_ROOM_RULE1 rule) => Of(rule) as PoolJudge;

    /// <summary>The balls of a full rack.</summary>
    public abstract BallSet Rack { get; }

    /// <summary>Whoever pots it fairly when it is due has won; 0 where no single ball decides.</summary>
    public abstract int WinningBall { get; }

    /// <summary>Both play the same balls, the lowest first; else each has his own.</summary>
    public abstract bool SharesBalls { get; }

    /// <summary>The same rules where each plays alone, for as many balls as he can pot.</summary>
    public abstract PoolJudge ForRace { get; }

    /// <summary>The first turn of a frame.</summary>
    public PoolTurn Begin(int seat) => new() { Seat = seat, IsBreak = true, Table = Rack };

    /// <summary>The shooter has to name a pocket before he may shoot.</summary>
    public virtual bool MustCall(in PoolTurn turn) => false;

    /// <summary>The cue ball may meet this one first.</summary>
    public bool MayHitFirst(in PoolTurn turn, int ball) => turn.IsBreak || IsTarget(turn, ball);

    /// <summary>This ball, fairly potted there, is one that the shooter had to pot.</summary>
    public abstract bool Scores(in PoolTurn turn, PottedBall potted);

    /// <summary>
    /// What waits at this pocket is the shooter's at once, while the balls still roll: also if he loses the cue ball after it.
    /// </summary>
    /// <param name="turn">Before the shot.</param>
    /// <param name="firstBall">The one that the cue ball met first; below 1 for none.</param>
    /// <param name="potted">What has dropped there.</param>
    public bool WinsBonus(in PoolTurn turn, int firstBall, PottedBall potted) => firstBall > 0 && MayHitFirst(turn, firstBall) && Scores(turn, potted);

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

    /// <summary>The shooter hasn't shot in time. Where nobody has broken yet, the other one does.</summary>
    public static PoolVerdict JudgeTimeOut(in PoolTurn turn) => new()
    {
        Foul = PoolFoul.TimeOut,
        Next = turn.Passed() with { BallInHand = !turn.IsBreak },
    };

    /// <summary>After the break: the ball is one to go for.</summary>
    protected abstract bool IsTarget(in PoolTurn turn, int ball);

    /// <summary>Null while the frame goes on.</summary>
    protected abstract bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after);

    /// <summary>Who plays next when nothing was scored.</summary>
    protected virtual PoolTurn AfterMiss(in PoolTurn after, PoolReport shot, PoolFoul foul) => after.Passed() with { BallInHand = foul != PoolFoul.None };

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
