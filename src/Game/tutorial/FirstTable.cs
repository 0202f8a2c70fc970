using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tutorial;

/// <summary>
/// The table at which a new player pots a first ball, which lies in front of a pocket. There is no opponent and practically no time limit,
/// and after a miss the balls are put back.
/// </summary>
public sealed class FirstTable(PoolMatch match) : PoolPractice(match)
{
    /// <summary>The yellow ball: Cuby's hint names its colour.</summary>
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

    /// <summary>
    /// Turns the cue away in the first turn only, so that the player learns to aim. After a miss it points at the ball already.
    /// </summary>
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
