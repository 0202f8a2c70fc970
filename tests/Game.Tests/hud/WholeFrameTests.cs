/*
 * Repeats the same pull, shot after shot, until the result appears, and so tests how the turns of
 * a whole frame follow each other. Until waits for a state of the game, and Move reports one
 * pointer position and runs one step.
 */
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Two players finish a frame of 8-ball, from the break to the result, with nothing but the pointer.</summary>
public sealed class WholeFrameTests : PracticeTest
{
    /// <summary>
    /// A limit for a frame that doesn't end. If it is reached with the black ball still on the
    /// table, the test fails.
    /// </summary>
    const int MostShots = 200;

    [Fact]
    public void A_frame_is_played_to_its_end()
    {
        OpenPractice(seed: 3);
        SceneObject input = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        int shots = 0;
        for (; InGameResultUI.Instant == null && shots < MostShots; shots++)
        {
            Until(() => CuePowerUI.Instant.State == CuePowerUI.CuePowerState.Idle && Frame.GetMatchState == MatchState.ShotWait);
            Move(input, 150f, true);
            Move(input, 140f, true);
            // From 140 the break is pulled by 300 units, every other shot by 100. The cue is never
            // aimed here.
            Move(input, Frame.isBreakCueBall ? -160f : 40f, true);
            Move(input, Frame.isBreakCueBall ? -160f : 40f, false);
            Assert.Equal(MatchState.Shot, Frame.GetMatchState);
            Until(() => Frame.GetMatchState != MatchState.Shot);
            Run(0.1);
        }

        Assert.DoesNotContain(PoolBalls.Black, Frame.TableBalls);
        Run(1);
        Assert.True(InGameUI.Instant!.Object.Find("ResultNotify")!.Active);
    }

    static void Until(Func<bool> isSo)
    {
        // Gives up after 1500 steps of 0.02 seconds, which is 30 seconds of game time.
        for (int frame = 0; frame < 1500 && !isSo(); frame++) Run(0.02);
        Assert.True(isSo());
    }

    static void Move(SceneObject input, float y, bool down)
    {
        Pointer.Report(Hand.OnScreen(input, new Vector2(0f, y)), down);
        Run(0.02);
    }
}
