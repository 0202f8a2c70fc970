/*
 * Feeds pointer reports between the pictures of a simulated display and checks what each picture
 * shows. Pictures can come between two steps of the game, so the tests tell apart what is drawn
 * and what the table has computed. One test limits the delay of the power bar to two pictures, one
 * follows the cue around the ball, and one records each drawn position of a ball that was moved.
 */
using Felthaven.Engine.Input;
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>How quickly players see what they do, on displays that are faster than the game's steps.</summary>
public sealed class PictureTests : PracticeTest
{
    [Theory]
    [InlineData(60)]
    [InlineData(75)]
    [InlineData(144)]
    public void A_press_on_the_power_bar_shows_within_two_pictures(int rate)
    {
        // Beginners see the bar's ball move by itself, which would disturb this test.
        PrefsX.SetInt("POWER_BEGINNER_COUNT", 3);
        OpenPractice();
        Run(1);
        SceneObject ball = CuePowerUI.Instant!.Object.Find("Ball")!;
        Display display = new(rate);
        // A press can fall at different moments between two steps, so one round would prove
        // little.
        for (int i = 0; i < 30; i++)
        {
            display.ShowNext();
            Vector2 finger = Hand.OnScreen(ball);
            Pointer.Report(finger, true);
            Assert.True(ShowsWithinTwo(display, () => ball.Scale.X > 1f), "The ball doesn't answer.");
            Pointer.Report(finger - new Vector2(0f, 20f), true);
            // Both reports arrive before the next picture. Following only the first would move the
            // ball by 20, so the limit of 30 below is passed only if the later report counts.
            Pointer.Report(finger - new Vector2(0f, 60f), true);
            Assert.True(ShowsWithinTwo(display, () => Hand.OnScreen(ball).Y < finger.Y - 30f), "The ball doesn't follow.");
            Pointer.Report(finger, true);
            Pointer.Report(finger, false);
            // The finger was measured from the resting ball, so position and scale have to match
            // exactly once it is lifted there.
            Assert.True(ShowsWithinTwo(display, () => ball.Scale.X == 1f && Hand.OnScreen(ball) == finger), "The ball doesn't come back.");
        }
    }

    [Fact]
    public void Each_picture_shows_the_cue_nearer_to_where_the_finger_is_now()
    {
        OpenPractice();
        Run(1);
        SceneObject cue = Stage.Find("Cue")!;
        GameManager table = GameManager.Instant!;
        Display display = new(144);
        Vector2 ball = BPUIHelper.BallToScreenPosition(0);
        Pointer.Report(ball + new Vector2(200f, 0f), true);
        display.ShowNext();
        float last = cue.Angles.Z;
        for (int i = 1; i <= 60; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 0.03f);
            // The finger circles the ball by 0.03 radians a picture, about 1.7 degrees.
            Pointer.Report(ball + new Vector2(cosine, sine) * 200f, true);
            Vect promised = table.GetCurrentWhiteBallFCV();
            long frame = Clock.FrameNumber;
            display.ShowNext();
            // Brings the difference into -180 to 180: from 359 to 1 degree gives 2, not -358.
            float turned = MathF.IEEERemainder(cue.Angles.Z - last, 360f);
            last = cue.Angles.Z;
            // The first two pictures may lag. After that each one has to turn the cue, and by less
            // than two of the finger's steps, which would be about 3.4 degrees.
            if (i > 2) Assert.InRange(turned, 0.01f, 3f);
            // No step has run if the frame number is the same, so drawing the cue ahead must leave
            // the table's own forecast alone.
            if (Clock.FrameNumber == frame) Assert.Equal(promised, table.GetCurrentWhiteBallFCV());
        }
    }

    [Fact]
    public void A_ball_that_is_put_elsewhere_is_never_drawn_on_the_way()
    {
        OpenPractice();
        Run(1);
        Display display = new(144);
        List<Vector3> seen = [];
        Vector3 before = KWGameManager.Instant!.GetViewBallPosition(5);
        Stage.Draw += Look;
        display.ShowNext();
        GameManager.Instant!.GetBall(5)!.r = new Vect(0.1, -0.4, 0);
        for (int i = 0; i < 10; i++) display.ShowNext();
        Stage.Draw -= Look;
        // Exactly two places may have been drawn, the old and the final one. A picture of the ball
        // on its way would add a third.
        Assert.Equal([before, KWGameManager.Instant.GetViewBallPosition(5)], seen.Distinct());

        void Look() => seen.Add(KWGameManager.Instant!.GetViewBallPosition(5));
    }

    /// <summary>
    /// Asks after each picture, so an answer that shows in the first one counts even if the second
    /// would differ.
    /// </summary>
    static bool ShowsWithinTwo(Display display, Func<bool> isSo)
    {
        display.ShowNext();
        if (isSo()) return true;
        display.ShowNext();
        return isSo();
    }
}
