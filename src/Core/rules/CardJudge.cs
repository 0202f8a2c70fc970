using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>8-ball by cards: each stands for a ball, and whoever has none left has won. The black one is a ball like others.</summary>
public sealed class CardJudge : PoolJudge
{
    /// <summary>No card stands for them, so everybody may hit them.</summary>
    static readonly BallSet free = BallSet.Range(14, 15);

    public static CardJudge Instance { get; } = new();

    public override PhysicGameType Table => PhysicGameType.GAME_8BALL;

    public override BallSet Rack => BallSet.Range(1, 15);

    public override int WinningBall => 0;

    public override bool SharesBalls => false;

    public override PoolJudge ForRace => this;

    public override bool Scores(in PoolTurn turn, PottedBall potted) => turn.Cards.Contains(potted.Ball);

    protected override bool IsTarget(in PoolTurn turn, int ball) => (turn.Cards | free).Contains(ball);

    /// <summary>A ball that drops takes its cards out of both hands, after a foul too.</summary>
    protected override bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after)
    {
        bool mine = !turn.Cards.IsEmpty && after.Cards.IsEmpty, others = !turn.OpponentsCards.IsEmpty && after.OpponentsCards.IsEmpty;
        return mine && others ? foul == PoolFoul.None : mine ? true : others ? false : null;
    }
}
