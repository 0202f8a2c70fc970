using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>9-ball: the lowest ball has to be hit first, and potting the 9 without a foul wins.</summary>
public sealed class NineBallJudge : PoolJudge
{
    readonly bool isRace;

    NineBallJudge(bool isRace) => this.isRace = isRace;

    public static NineBallJudge Instance { get; } = new(isRace: false);

    /// <summary>
    /// In a race each player plays alone, and pots as many balls as possible. The 9 is always spotted again, so that the balls never run
    /// out, and only a potted cue ball may be placed by hand.
    /// </summary>
    static NineBallJudge Race { get; } = new(isRace: true);

    public override PhysicGameType Table => PhysicGameType.GAME_9BALL;

    public override BallSet Rack => BallSet.Range(1, PoolBalls.Nine);

    public override int WinningBall => PoolBalls.Nine;

    public override bool SharesBalls => true;

    public override PoolJudge ForRace => Race;

    public override bool Scores(in PoolTurn turn, PottedBall potted) => potted.Ball != PoolBalls.CueBall;

    protected override bool IsTarget(in PoolTurn turn, int ball) => ball == turn.Table.Lowest;

    protected override bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after) =>
        !isRace && foul == PoolFoul.None && IsNinePotted(shot) ? true : null;

    protected override int? ReturnedBall(PoolReport shot, PoolFoul foul) =>
        (isRace || foul != PoolFoul.None) && IsNinePotted(shot) ? PoolBalls.Nine : null;

    protected override PoolTurn AfterMiss(in PoolTurn after, PoolReport shot, PoolFoul foul) =>
        isRace ? after with { BallInHand = shot.Potted.Any(one => one.Ball == PoolBalls.CueBall) } : base.AfterMiss(after, shot, foul);

    static bool IsNinePotted(PoolReport shot) => shot.Potted.Any(one => one.Ball == PoolBalls.Nine);
}
