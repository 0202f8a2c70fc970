/*
 * Plans each turn twice, once on a fresh trial table and once on a table kept since the first
 * turn, and expects equal plans. Two delegates hide whether the game is pool or carom. After each
 * comparison the real table plays a shot, so that the next turn starts from other positions.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

/// <summary>A computer player tries out its shots on a table of its own, and keeps that table for a whole match.</summary>
public class KeptTableTests
{
    const double Speed = 8.5, Spin = 0.03;
    const int Turns = 4;

    static readonly Handicap beginner = new(3, 0.5);

    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL)]
    [InlineData(PhysicGameType.GAME_9BALL)]
    [InlineData(PhysicGameType.GAME_3CUSHION)]
    [InlineData(PhysicGameType.GAME_4BALL)]
    public void Earlier_turns_dont_change_what_a_computer_player_plans(PhysicGameType game)
    {
        bool isPool = game is PhysicGameType.GAME_8BALL or PhysicGameType.GAME_9BALL;
        Func<BallsType, int, ShotPlan> anew = isPool
            ? (balls, turn) => PlanPool(new(game), balls, turn)
            : (balls, turn) => PlanCarom(new(game), balls, turn);
        // Here new(game) runs once and Keep holds on to the result, while the lambdas above run it
        // again on each call.
        Func<BallsType, int, ShotPlan> again = isPool ? Keep<ShotTrial>(new(game), PlanPool) : Keep<CaromTrial>(new(game), PlanCarom);
        TableWorld table = new();
        table.Enter(game, 1, randomRoll: false);
        for (int turn = 0; turn < Turns; turn++)
        {
            BallsType balls = table.GetBallsType();
            // Both plans get the same balls and a Random seeded with the same turn, so a
            // difference can only come from what the kept table remembers.
            Assert.Equal(anew(balls, turn), again(balls, turn));
            // The directions 0, 77, 154 and 231 needn't be sensible shots; they only have to move
            // the balls.
            table.CueAngle(turn * 77);
            table.SetCuePower(0.9);
            table.QueueShot(breakShot: turn == 0, Speed);
            table.PlayOut([]);
        }
    }

    static Func<BallsType, int, ShotPlan> Keep<T>(T table, Func<T, BallsType, int, ShotPlan> plan) =>
        (balls, turn) => plan(table, balls, turn);

    static ShotPlan PlanPool(ShotTrial table, BallsType balls, int turn)
    {
        PoolJudge judge = table.Game == PhysicGameType.GAME_8BALL ? EightBallJudge.Standard : NineBallJudge.Instance;
        return new PoolPlayer(table, new Random(turn), beginner).Plan(
            balls, judge, judge.Begin(0) with { IsBreak = turn == 0 }, Speed, Spin);
    }

    static ShotPlan PlanCarom(CaromTrial table, BallsType balls, int turn)
    {
        CaromJudge judge = table.Game == PhysicGameType.GAME_4BALL ? FourBallJudge.Standard : ThreeCushionJudge.Standard;
        // The cue balls 0 and 1 take turns.
        return new CaromPlayer(table, new Random(turn), beginner).Plan(balls, judge, turn % 2, Speed, Spin);
    }
}
