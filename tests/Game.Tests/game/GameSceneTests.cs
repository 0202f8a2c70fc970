/*
 * Runs the real game scene in four modes and follows one ball into a pocket. Open starts a mode
 * and Run lets time pass; the assertions then compare the simulated balls of the table with the
 * scene's two sets of ball objects, one for play and one for balls in a hole. A ball moves from
 * the first set to the second when it drops.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Physics;
using Felthaven.Game.Game;
using Felthaven.Game.Match;

namespace Felthaven.Game.Tests.Game;

public sealed class GameSceneTests : TableTest
{
    [Theory]
    [InlineData(GameMode.Mode8Ball, 16, 16)]
    [InlineData(GameMode.Mode9Ball, 10, 10)]
    [InlineData(GameMode.Mode3Cushion, 3, 0)]
    [InlineData(GameMode.Mode4Ball, 4, 0)]
    public void Every_game_opens_with_its_balls_and_leaves_nothing_behind(GameMode mode, int balls, int sunk)
    {
        Open(mode, MatchType.Lobby);
        Run(0.1);
        // The scene was opened with the Lobby type and must turn that into Exercise by itself.
        Assert.Equal(MatchType.Exercise, GlobalGameData.Instant.matchType);
        // The pool modes have a hole object for each ball, the carom modes none.
        Assert.Equal((balls, balls, sunk), (Table.GetBallCount(), Scene.ballsCount, Scene.ballHoleInControllers.Count));
        Assert.All(Scene.ballControllers, ball => Assert.True(ball.Object.Active));
        Assert.All(Scene.ballHoleInControllers, ball => Assert.False(ball.Object.Active));
        Assert.Equal(Table.IsCarom ? 0.588f : 0.56f, Scene.ballRadius, 4);

        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        Run(0.02);
        Assert.Equal((null, null, null, false), (GameManager.Instant, KWGameManager.Instant, KWTableManager.Instant, MatchHelper.isInstantValid()));
    }

    [Fact]
    public void A_potted_ball_sinks_under_the_table_and_parks_in_the_return()
    {
        Open(GameMode.Mode8Ball, MatchType.Exercise);
        Run(0.02);
        BallType ball = Table.GetBall(3)!;
        // Position and speed are set by hand, so the ball rolls into a pocket without a stroke.
        ball.r = new(0.44, -0.86, 0);
        ball.v = new(0.3, -0.3, 0);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        bool sank = false;
        for (int i = 0; i < 500; i++)
        {
            Run(0.02);
            // This has to be caught on the way: the ball still counts as in the game while its
            // hole object is already below zero. After the loop in_game is false.
            sank |= ball.in_game && Scene.ballHoleInControllers[3].Object is { Active: true, Position.Y: < 0 };
            // If both objects were active in the same step, the ball would be seen twice.
            Assert.False(Scene.ballControllers[3].Object.Active && Scene.ballHoleInControllers[3].Object.Active);
        }

        Assert.True(sank);
        Assert.Equal((false, 6), (ball.in_game, ball.in_hole_store));
        Assert.Equal(100, ball.in_outlet_state);
        // The table's y is the scene's z divided by 20.
        Assert.Equal(ball.r.y, Scene.ballHoleInControllers[3].Object.Position.Z / 20, 4);
    }
}
