/*
 * Works the controls around a shot with a simulated hand and reads the outcome from the table, the
 * cue and the panels. Tests about the quality of a cue first write that cue into the game's data
 * and tell the controls of the change. Others check which controls answer in a given step of the
 * tutorial, what is cleared when a turn ends, and what menus do to a rolling shot. The order of
 * steps matters, as many checks need a finger that is still down or balls that still roll.
 */
using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>The controls for a shot besides cue and power bar: spin, cut, massé, fine aiming, and taking the shot back.</summary>
public sealed class ShotControlsTests : PracticeTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test inherits a finger that another left
    /// down.
    /// </summary>
    readonly Hand hand = new();

    /// <summary>
    /// Offsets are relative to the named object, so tests don't depend on where the layout puts it
    /// on the screen.
    /// </summary>
    static Vector2 Place(string name, float x, float y) => Hand.OnScreen(Stage.Find(name)!, new Vector2(x, y));

    /// <summary>Gives the player a cue of this rareness and level.</summary>
    static void Take(CueRareness rareness, int level, int stat = 0)
    {
        // The cue and its level row belong together through LvlUp_ID 1001, and the level row
        // carries the spin.
        Document.Instant.Table.Put(new BS_CUETABLE { index = 1001, Rareness = (int)rareness, LvlUp_ID = 1001 });
        Document.Instant.Table.Put(new BS_CUE_LVLUP { index = 1, LvlUp_ID = 1001, Lvl = level, Spin = stat });
        // Runs after both rows are in and before ChangeCue, so the controls look at finished data.
        TableUtil.SortData();
        CueModel.MyCue.ThisCueData = new CueData { Index = 1001, Grade = 1, CurrLvl = level };
        CueMasseUI.Instant!.ChangeCue();
    }

    [Theory]
    [InlineData(0, 90)]
    [InlineData(400, 180)]
    public void The_quality_of_the_cue_limits_the_spin(int stat, float radius)
    {
        OpenPractice();
        Take(CueRareness.Normal, 1, stat);
        Run(1);
        hand.Press("BallSpinButton");
        // A drag of 300 goes beyond both limits, 90 and 180, so the mark stops at the edge. The
        // finger stays down because releasing it closes the panel.
        hand.Drag(Place("Spin ball", 0, 0), Place("Spin ball", 0, -300), release: false);
        Run(0.3);
        // A mark below the ball's middle means draw, which the table counts as positive.
        Assert.Equal((0, 1), (Math.Round(Table.GetCurrentCueSpinUIX(), 2), Math.Round(Table.GetCurrentCueSpinUIY(), 2)));
        // The table's value is 1 for either cue, so only the distance of the mark shows how much
        // more the better one allows.
        Assert.Equal(radius, Stage.Find("Chosen spin")!.Position.Length(), 1f);
        hand.Release();
        Assert.False(BallSpinUI.Instant!.isActive);

        // Draw brings the cue ball back.
        Put((0, 0, 0), (1, 0, 0.4), (8, 0.4, 0.8));
        Cue.SetCueAngle(AngleTo(1));
        Run(0.04);
        Table.SetCuePower(0.5);
        Shoot(7);
        // The cue ball starts at y 0 and meets ball 1 shortly before 0.4, so ending below 0.2
        // means that it rolled back.
        Assert.True(Table.GetCueBallPos().y < 0.2);
    }

    /// <summary>
    /// The rows lie on both sides of level 50: there a Good cue gains the cut shot and a Rare one
    /// massé. A Rare cue has the cut shot at 49 already, and a Legend has both at level 1.
    /// </summary>
    [Theory]
    [InlineData(CueRareness.Good, 49, true, true)]
    [InlineData(CueRareness.Good, 50, false, true)]
    [InlineData(CueRareness.Rare, 49, false, true)]
    [InlineData(CueRareness.Rare, 50, false, false)]
    [InlineData(CueRareness.Legend, 1, false, false)]
    public void Plain_cues_have_cut_and_masse_locked(CueRareness rareness, int level, bool cutLocked, bool masseLocked)
    {
        OpenPractice();
        Take(rareness, level);
        Run(1);
        hand.Press("Cut shot");
        hand.PressAt(Place("Slider touch", 0, 140));
        // A locked slider ignores the touch, so the value stays at its neutral 0.5.
        Assert.Equal(cutLocked ? 0.5 : 1, Table.GetCurrentCutShotValue());
        hand.Press("Massé");
        hand.PressAt(Place("Slider touch", 0, 140));
        Assert.Equal(masseLocked ? BallPoolDef.INIT_MASSE_VALUE : -5, Table.GetCurrentCueMasseAngle());
        // Only the rows with massé open go on. In these the cut shot is open too and was set to 1
        // above, so the change of cue has both to reset.
        if (masseLocked) return;
        hand.Press("Reset slider");
        Assert.False(Table.isMasseMode());

        // A plain cue has cut and massé locked, so changing to one resets both.
        hand.PressAt(Place("Slider touch", 0, 140));
        Take(CueRareness.Normal, 1);
        Assert.Equal((false, 0.5), (Table.isMasseMode(), Table.GetCurrentCutShotValue()));
    }

    [Fact]
    public void In_practice_players_can_hide_the_aim_lines_and_move_any_ball()
    {
        OpenPractice();
        Strike(0, 1);
        Put((0, 0, 0), (1, 0, 0.4), (8, 0.3, 0.8));
        Run(1);
        Cue.SetCueAngle(AngleTo(1));
        Run(0.1);
        // Shows that the line was there before, so that its absence below is the work of the two
        // checks.
        Assert.NotNull(Stage.Find("Way of the object ball"));
        hand.Press("Practice options button");
        hand.Press("ExerCheck1");
        hand.Press("ExerCheck2");
        Assert.Null(Stage.Find("Way of the object ball"));
        // The table still knows where the object ball will go, although no line shows it.
        Assert.NotEqual(default, Table.GetCurrentWhiteBallFCV());

        // Screen y grows upwards while the table's x runs down the screen, so a drag by +100 makes
        // x negative.
        hand.Drag(BPUIHelper.BallToScreenPosition(1), BPUIHelper.BallToScreenPosition(1) + new Vector2(0, 100));
        Assert.True(Table.GetBall(1)!.r.x < -0.1);
        // Moving an object ball by hand must not count as a shot.
        Assert.Equal(MatchState.ShotWait, Frame.GetMatchState);
    }

    [Fact]
    public void The_tutorial_opens_one_control_after_the_other()
    {
        OpenPractice();
        Run(1);
        TutorialManager.IsTutorialMode = true;
        MatchHelper.SetTutorialStep(MatchTutorialStep.CueRotate);
        double before = Cue.GetCurrentCueAngle();
        hand.Press("Fine aim left");
        hand.Press("BallSpinButton");
        // In the step for turning the cue, neither fine aiming nor the spin button may answer yet.
        Assert.Equal((before, false), (Cue.GetCurrentCueAngle(), BallSpinUI.Instant!.isActive));

        // The cue points at the ball now, and would turn away behind the dark veil.
        MatchHelper.SetTutorialStep(MatchTutorialStep.Spin);
        hand.Hit(Key.Left);
        Run(1);
        Assert.Equal(before, Cue.GetCurrentCueAngle());
        hand.Press("BallSpinButton");
        hand.Press("Spin ball");
        // Choosing a spin is what completes this step and moves the tutorial on.
        Assert.Equal(MatchTutorialStep.Power, MatchHelper.GetTutorialStep());
    }

    [Fact]
    public void Controls_held_down_in_one_turn_never_affect_the_next()
    {
        OpenPractice();
        Run(1);
        // Leaves a turn of the cue pending and, below, a finger on the spin ball, so the shot ends
        // the turn with both unfinished.
        Cue.AddDeltaTargetAngle(30);
        hand.Press("BallSpinButton");
        hand.Drag(Place("Spin ball", 0, 0), Place("Spin ball", 0, -60), release: false);
        Strike(0, 0.05);
        Assert.Equal((false, 0d), (BallSpinUI.Instant!.isActive, Table.GetCurrentCueSpinUIY()));
        // The old finger lifts only now, in the new turn, and must not write its spin again.
        hand.Release();
        Assert.Equal(0, Table.GetCurrentCueSpinUIY());

        // The button for fine aiming is grey, and the player holds it down until it works again.
        InGameFineControlUI.Instant!.Out();
        double before = Cue.GetCurrentCueAngle();
        // The press begins while the button is out and lasts until after it is back. Only a press
        // that begins on a working button may turn the cue.
        Engine.Input.Pointer.Report(Place("Fine aim left", 0, 0), true);
        hand.Run(1);
        InGameFineControlUI.Instant.In();
        hand.Run(1);
        hand.Release();
        hand.Run(1);
        Assert.Equal(before, Cue.GetCurrentCueAngle());

        // The turn passes because its time is up, without a shot.
        hand.Press("BallSpinButton");
        Assert.True(BallSpinUI.Instant.isActive);
        int seat = Seat;
        // The seat changes when the turn passes, and with no shot only the clock can cause that.
        hand.Until("the time is up", () => Seat != seat, seconds: 40);
        Assert.False(BallSpinUI.Instant.isActive);
    }

    [Fact]
    public void Behind_a_menu_a_local_table_stands_still()
    {
        OpenPractice();
        Run(1);
        Table.SetCuePower(1);
        // The shot is started directly, so that the test gets control back while the balls are
        // still rolling.
        Table.QueueShot8Ball(true, 10);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        Run(0.2);
        // All three menus interrupt the same shot. It is played at power 1, since the balls have
        // to be moving still after the third one closes.
        foreach (Action open in (Action[])[PauseUI.Instant!.Show, InGameUI.Instant!.ShowOptions, PauseUI.Instant!.OnClickQuit])
        {
            open();
            // Taken after the menu opens, so that any movement found later happened behind it.
            Vect[] before = Layout();
            Run(0.4);
            Assert.Equal(before, Layout());
            hand.Hit(Engine.Input.Key.Escape);
            hand.Run(0.5);
            Assert.NotEqual(before, Layout());
        }
    }

    [Fact]
    public void A_shot_can_be_taken_back_while_the_menu_is_open()
    {
        OpenPractice();
        Run(1);
        Vect[] before = Layout();
        Strike(0, 1);
        hand.Until("the balls rest", () => Frame.GetMatchState == MatchState.ShotWait, seconds: 30);
        Assert.NotEqual(before, Layout());

        PauseUI.Instant!.Show();
        hand.Press("Practice options button");
        // Opening the practice options closes the pause menu, and the end of this test checks the
        // same the other way round.
        Assert.False(PauseUI.Instant.IsShown);
        hand.Press("Shot back");
        hand.Run(0.5);
        // The positions have to be exactly those from before the shot, not merely close.
        Assert.Equal(before, Layout());

        hand.Press("Practice options button");
        PauseUI.Instant.Show();
        Assert.False(PracticeOptions.Instant!.IsOpen);
    }
}
