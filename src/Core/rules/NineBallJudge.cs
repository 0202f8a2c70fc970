namespace Felthaven.Core.Rules;

/// <summary>9-ball: the lowest ball is hit first, and the 9 wins whenever it drops.</summary>
public sealed class NineBallJudge : PoolJudge
{
    public static NineBallJudge Instance { get; } = new();

    public override BallSet Rack => BallSet.Range(1, PoolBalls.Nine);

    public override bool Scores(in PoolTurn turn, PottedBall potted) => potted.Ball != PoolBalls.CueBall;

    protected override bool IsTarget(in PoolTurn turn, int ball) => ball == turn.Table.Lowest;

    protected override bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after) =>
        foul == PoolFoul.None && IsNinePotted(shot) ? true : null;

    protected override int? ReturnedBall(PoolReport shot, PoolFoul foul) =>
        foul != PoolFoul.None && IsNinePotted(shot) ? PoolBalls.Nine : null;

    static bool IsNinePotted(PoolReport shot) => shot.Potted.Any(one => one.Ball == PoolBalls.Nine);
}
