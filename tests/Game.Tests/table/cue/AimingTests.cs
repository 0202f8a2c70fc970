/*
 * Checks the aim from the finger to the ball that is hit. Tests lay out a few balls with Put, turn
 * the cue by touch, buttons, wheel or angle, and run some frames, since a turn takes several steps
 * to arrive. Then they read the cue's angle or the direction foretold for the object ball, and one
 * test plays the shot to compare that direction with the real one.
 */
using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>The cue does what the finger wants, and the balls do what the cue shows.</summary>
public sealed class AimingTests : PracticeTest
{
    [Theory]
    [InlineData(0.2, 0.0447)]
    [InlineData(2, 2)]
    [InlineData(-30, -30)]
    public void A_small_sweep_turns_the_cue_finely_and_a_large_one_fully(double swept, double turned)
    {
        OpenPractice();
        Put((0, 0, 0), (1, 0, 0.6));
        double before = Cue.GetCurrentCueAngle();
        System.Numerics.Vector2 ball = BPUIHelper.BallToScreenPosition(0);
        (double sine, double cosine) = Math.SinCos(swept * Math.PI / 180);
        Cue.CueTouchStart(ball + new System.Numerics.Vector2(400, 0));
        // The finger starts 400 pixels to the right of the ball and stays on a circle of that
        // radius, so it sweeps exactly the given angle.
        Cue.CueTouchDrag(ball + new System.Numerics.Vector2((float)(400 * cosine), (float)(400 * sine)));
        Run(1);
        // A sweep of 0.2 degrees turns the cue by only 0.0447, less than a quarter, while sweeps
        // of 2 and -30 degrees count in full.
        Assert.Equal(turned, Cue.GetCurrentCueAngle() - before, 0.0005);
    }

    [Fact]
    public void A_fine_turn_of_the_cue_is_complete_after_twelve_steps()
    {
        OpenPractice();
        double before = Cue.GetCurrentCueAngle();
        Cue.AddDeltaTargetAngle(1);
        Run(11 * 0.02);
        // Each step covers a fifth of what is left, so after 11 steps 0.8 to the power of 11,
        // about 0.086 degrees, is missing. The twelfth step adds all of it, where another fifth
        // would never quite arrive.
        Assert.Equal(1 - Math.Pow(0.8, 11), Cue.GetCurrentCueAngle() - before, 1e-9);
        Run(0.02);
        Assert.Equal(1, Cue.GetCurrentCueAngle() - before, 1e-9);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2.5)]
    [InlineData(-4)]
    public void The_ball_leaves_where_the_line_points(double beside)
    {
        OpenPractice();
        Put((0, 0.1, -0.4), (5, 0, 0.1), (8, 0.4, 0.8));
        Cue.SetCueAngle(AngleTo(5) + beside);
        Run(0.04);
        // The direction foretold for the object ball, as a vector of length 1.
        Vect promised = Table.GetCurrentWhiteBallFCV();
        Assert.Equal(1, Vect.vec_abs(promised), 1e-12);
        Cue.CueShot();
        Table.QueueShot8Ball(false, 7);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        // Stops at the first collision, as a negative id means none yet. Later the ball could meet
        // a cushion or another ball and change its way. The limit is 4 s.
        for (int i = 0; i < 200 && Table.Physic.first_collision_ball_id() < 0; i++) Run(0.02);
        Vect way = Vect.vec_unit(Table.GetBall(5)!.v);
        Assert.Equal(0, Vect.Distance(promised, way), 1e-9);
    }

    /// <summary>The arrow is measured from the ball's middle, and enough of it has to show beside the ball.</summary>
    [Theory]
    [InlineData("a ball close behind", 0, 0.561)]
    [InlineData("the thinnest cut", 6.2, 0.9)]
    public void The_arrow_of_the_object_ball_stays_visible(string what, double beside, double next)
    {
        const int BesideTheBall = 20, Radius = 16;
        OpenPractice();
        // In the first case the 8 lies only 0.061 behind ball 1, which leaves the arrow hardly any
        // room.
        Put((0, 0, 0), (1, 0, 0.5), (8, 0, next));
        // At 6.2 degrees the cue ball's line passes the object ball's centre at 0.5 * sin(6.2) =
        // 0.054, just within the two aiming radii of 0.028 each.
        Cue.SetCueAngle(AngleTo(1) + beside);
        Run(0.04);
        Assert.NotEqual(default, Table.GetCurrentWhiteBallFCV());
        Widget arrow = Stage.FindAll<Widget>().Single(static widget => widget.Name == "Way of the object ball");
        Assert.True(arrow.On && arrow.Width >= Radius + BesideTheBall, $"{what}: {arrow.Width}");
    }

    [Fact]
    public void No_direction_is_foretold_for_a_cushion_or_a_forbidden_ball()
    {
        OpenPractice();
        Put((0, 0, 0), (1, 0, 0.5), (8, 0.3, 0), (9, -0.3, 0.5));
        // The shooter has the solid balls. As long as ball 1 is on the table, both the 8 and the
        // striped 9 are forbidden.
        Frame.DecideBallGroup(Frame.GetCurrTurnSerialID, PlayBallType.SolidBall);
        Frame.NextTurn(Frame.GetCurrTurnSerialID, breakCueBall: false, freeCueBall: false, 30, 0);
        // The last angle passes ball 1 by about 0.17 and leads to a cushion.
        foreach ((double angle, bool promises) in new[]
        {
            (AngleTo(1), true), (AngleTo(8), false), (AngleTo(9), false), (AngleTo(1) + 20, false),
        })
        {
            Cue.SetCueAngle(angle);
            Run(0.04);
            Assert.Equal(promises, Table.GetCurrentWhiteBallFCV() != default);
        }

        // The player's own balls are all potted, so the 8 may be hit.
        Put((0, 0, 0), (8, 0.3, 0), (9, -0.3, 0.5));
        Cue.SetCueAngle(AngleTo(8));
        Run(0.04);
        Assert.NotEqual(default, Table.GetCurrentWhiteBallFCV());
    }

    [Fact]
    public void Fine_aim_turns_by_a_twentieth_of_a_degree_and_faster_when_held()
    {
        OpenPractice();
        InGameFineControlUI.Instant!.In();
        using Hand hand = new();
        double before = Cue.GetCurrentCueAngle();
        hand.Press("Fine aim left");
        // A short press counts as one step of 0.05 degrees.
        hand.Run(0.2);
        Assert.Equal(0.05, Cue.GetCurrentCueAngle() - before, 1e-6);

        // Rolling the wheel up turns the cue as the left button does.
        Engine.Input.Pointer.Report(Hand.OnScreen(Stage.Find("Table touch")!), false, wheel: 2);
        hand.Run(0.3);
        // Two notches of the wheel add 0.1 to the 0.05 from the button.
        Assert.Equal(0.15, Cue.GetCurrentCueAngle() - before, 1e-6);

        System.Numerics.Vector2 right = Hand.OnScreen(hand.Find("Fine aim right")!.Object);
        Engine.Input.Pointer.Report(right, true);
        // Held for 1.1 s, the button turns by several degrees instead of one step, and to the
        // right the angle falls.
        hand.Run(1.1);
        hand.Release();
        // The turn still has to arrive after the button is released.
        hand.Run(1);
        Assert.InRange(Cue.GetCurrentCueAngle() - before, -9, -6);
    }
}
