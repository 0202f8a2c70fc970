using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>8-ball: each player pots a group of balls, then the 8.</summary>
public sealed class EightBallJudge : PoolJudge
{
    enum Calls
    {
        Nothing,
        Black,

        /// <summary>A pocket is called for each shot but the break.</summary>
        All,
    }

    readonly Calls calls;

    EightBallJudge(Calls calls) => this.calls = calls;

    public static EightBallJudge Standard { get; } = new(Calls.Nothing);

    /// <summary>The shooter has to call a pocket for the 8.</summary>
    public static EightBallJudge CallsBlack { get; } = new(Calls.Black);

    public static EightBallJudge CallsAll { get; } = new(Calls.All);

    public override PhysicGameType Table => PhysicGameType.GAME_8BALL;

    public override BallSet Rack => BallSet.Range(1, 15);

    public override int WinningBall => PoolBalls.Black;

    public override bool SharesBalls => false;

    public override PoolJudge ForRace => this;

    public override bool MustCall(in PoolTurn turn) =>
        !turn.IsBreak && (calls == Calls.All || (calls == Calls.Black && turn.IsForBlack));

    public override bool Scores(in PoolTurn turn, PottedBall potted)
    {
        if (potted.Ball == PoolBalls.CueBall || (MustCall(turn) && potted.Pocket != turn.CalledPocket)) return false;
        return turn.Group == PlayBallType.None || IsTarget(turn, potted.Ball);
    }

    protected override bool IsTarget(in PoolTurn turn, int ball) =>
        turn.Group == PlayBallType.None || (turn.IsForBlack ? ball == PoolBalls.Black : turn.OwnBalls.Contains(ball));

    /// <summary>The first ball potted after the break decides the shooter's group, unless the shot hit the 8 first.</summary>
    protected override PlayBallType GroupBy(in PoolTurn turn, int firstBall, int potted) =>
        turn.IsBreak || turn.Group != PlayBallType.None || firstBall == PoolBalls.Black ? PlayBallType.None : PoolBalls.GroupOf(potted);

    /// <summary>
    /// A potted 8 ends the frame. It wins on the break, or after the shooter's group, unless it was the wrong pocket or a foul.
    /// </summary>
    protected override bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after)
    {
        foreach (PottedBall one in shot.Potted)
        {
            if (one.Ball == PoolBalls.Black) return foul == PoolFoul.None && (turn.IsBreak || turn.IsForBlack) && Scores(turn, one);
        }

        return null;
    }
}
