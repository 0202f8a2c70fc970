using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tutorial;

/// <summary>
/// The table at which somebody pots his first ball: one ball that waits before a pocket. Nobody else plays, no clock runs, and after a
/// miss all lies as it did.
/// </summary>
public sealed class FirstTable(PoolMatch match) : PoolPractice(match)
{
    /// <summary>The yellow one, as Cuby says.</summary>
    public const int Ball = 1;

    /// <summary>Degrees by which the cue points past the ball at first.</summary>
    const double TurnedAway = 40;

    static readonly (int Ball, Vect Place)[] balls = [(PoolBalls.CueBall, new Vect(-0.12, -0.42, 0)), (Ball, new Vect(0.405, 0.845, 0))];

    bool isTurned;

    protected override float TurnTime => 36_000;

    protected override PoolTurn FirstTurn => new() { Table = BallSet.One(Ball) };

    public override void TurnEnd(PoolVerdict verdict)
    {
        if (Match.TableBalls.Contains(Ball)) GiveTurn(FirstTurn);
        else TutorialManager.Instant.CustomTutorialEnd();
    }

    /// <summary>The first time he has to turn the cue himself; later it points at the ball already.</summary>
    protected override void BeginTurn()
    {
        Match.SetUp(balls);
        base.BeginTurn();
        if (isTurned || CueController.Instant is not { } cue) return;
        isTurned = true;
        CueMasseUI.Instant?.On = false;
        cue.SetCueAngle(cue.GetCurrentCueAngle() + TurnedAway);
    }
}
