using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>8-ball: a group for each player, then the black one.</summary>
public sealed class EightBallJudge : PoolJudge
{
    enum Calls
    {
        Nothing,
        Black,

        /// <summary>Each shot but the break.</summary>
        All,
    }

    readonly Calls calls;

    EightBallJudge(Calls calls) => this.calls = calls;

    public static EightBallJudge Standard { get; } = new(Calls.Nothing);

    /// <summary>The pocket for the black one is named.</summary>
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

    /// <summary>The first ball after the break decides, unless the black one was hit before it.</summary>
    protected override PlayBallType GroupBy(in PoolTurn turn, int firstBall, int potted) =>
        turn.IsBreak || turn.Group != PlayBallType.None || firstBall == PoolBalls.Black ? PlayBallType.None : PoolBalls.GroupOf(potted);

    /// <summary>The black one ends the frame, whatever else happened. Too early, elsewhere or with a foul it is lost.</summary>
    protected override bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after)
    {
        foreach (PottedBall one in shot.Potted)
        {
            if (one.Ball == PoolBalls.Black) return foul == PoolFoul.None && (turn.IsBreak || turn.IsForBlack) && Scores(turn, one);
        }

        return null;
    }
}
