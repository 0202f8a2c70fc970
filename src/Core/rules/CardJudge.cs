using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>
/// 8-ball by cards: each card stands for a ball, and the first player without cards wins. The 8 is a ball like the others.
/// </summary>
public sealed class CardJudge : PoolJudge
{
    /// <summary>Balls without a card, which both players may hit first.</summary>
    static readonly BallSet free = BallSet.Range(14, 15);

    public static CardJudge Instance { get; } = new();

    public override PhysicGameType Table => PhysicGameType.GAME_8BALL;

    public override BallSet Rack => BallSet.Range(1, 15);

    public override int WinningBall => 0;

    public override bool SharesBalls => false;

    public override PoolJudge ForRace => this;

    public override bool Scores(in PoolTurn turn, PottedBall potted) => turn.Cards.Contains(potted.Ball);

    protected override bool IsTarget(in PoolTurn turn, int ball) => (turn.Cards | free).Contains(ball);

    /// <summary>
    /// A potted ball takes its card from both players, even after a foul. If that leaves neither with a card, the shooter wins unless it
    /// was a foul.
    /// </summary>
    protected override bool? ShooterWins(in PoolTurn turn, PoolReport shot, PoolFoul foul, in PoolTurn after)
    {
        bool mine = !turn.Cards.IsEmpty && after.Cards.IsEmpty, others = !turn.OpponentsCards.IsEmpty && after.OpponentsCards.IsEmpty;
        return mine && others ? foul == PoolFoul.None : mine ? true : others ? false : null;
    }
}
