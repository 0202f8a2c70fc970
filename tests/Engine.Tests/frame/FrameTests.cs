/*
 * Checks the stage's frame loop: the order of its steps, fixed time steps, errors, routines, scene
 * changes and the reset by Stage.Begin. Components are added to the stage, frames of a chosen
 * length are run, and then the diary or a Counter tells what has been called. Adding a component
 * already writes lines, so tests that care only about a frame clear the diary first.
 */
using Felthaven.Engine.Input;
using Felthaven.Engine.Tests.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Tests.Frame;

public sealed class FrameTests : StageTest
{
    /// <summary>
    /// The test runner makes a new instance for each test, so the diary starts empty.
    /// </summary>
    readonly List<string> diary = [];

    [Fact]
    public void A_frame_runs_its_steps_in_order_and_starts_newcomers_before_they_are_drawn()
    {
        Stage.Add(new Diary(diary, "a") { WhenStarted = () => Stage.Add(new Diary(diary, "b")) });
        // Drops the lines for creating and enabling "a", which were written by Add. Its start
        // waits for the frame.
        diary.Clear();
        Stage.Draw += Draw;
        Stage.RunFrame(0.02);
        Stage.Draw -= Draw;
        // "b" is added while "a" starts, yet it takes part in each later step of the same frame. A
        // step is finished for both before the next step begins.
        Assert.Equal(
            [
                "a start", "b created", "b enabled", "b start", "a fixed", "b fixed", "a frame", "b frame",
                "a motion", "b motion", "a late", "b late", "a layout", "b layout", "draw",
            ],
            diary);

        void Draw() => diary.Add("draw");
    }

    [Fact]
    public void Fixed_steps_follow_time_not_frames()
    {
        Counter counter = new();
        Stage.Add(counter);
        for (int i = 0; i < 1000; i++)
        {
            Stage.RunFrame(0.02);
            // One step in each frame, without a single one lost or doubled by rounding over 1000
            // additions.
            Assert.Equal(i + 1, counter.Fixed);
        }

        // 0.05 s holds two steps of 0.02 and leaves 0.01, which the next frame of 0.01 fills up to
        // a third step.
        Stage.RunFrame(0.05);
        Assert.Equal(1002, counter.Fixed);
        Stage.RunFrame(0.01);
        Assert.Equal(1003, counter.Fixed);
        Clock.Scale = 0f;
        Run(1);
        // With the scale at 0 no fixed step runs, but the 50 frames of that second do: 1000 + 1 +
        // 1 + 50 = 1052.
        Assert.Equal((1003, 1052), (counter.Fixed, counter.Frames));
        Clock.Scale = 1f;
        Stage.RunMeasuredFrame(TimeSpan.FromSeconds(9));
        // 9 s would be 450 steps. Only 15 are run, which is 0.3 s, so one long halt can't flood
        // the next frame with steps.
        Assert.Equal(1018, counter.Fixed);
    }

    [Fact]
    public void A_failing_component_does_not_stop_the_others()
    {
        Counter after = new();
        Stage.Add(new Failing());
        Stage.Add(after);
        Run(0.04);
        Assert.Equal(2, after.Frames);
        // One error for each of the two frames: a component that has failed is called again in the
        // next frame.
        Assert.Equal(2, Errors.Count);
        Errors.Clear();
    }

    [Fact]
    public void Routines_and_delayed_calls_belong_to_their_object()
    {
        Counter owner = new();
        Stage.Add(owner);
        owner.Run(Work());
        // A routine runs up to its first wait inside Run, before any frame.
        Assert.Equal(["begun"], diary);
        owner.CallLater(owner.Count, 0.1f);
        // The same method again replaces the call that is waiting. That is why nothing has been
        // counted after 0.12 s, and only one call after 0.22 s.
        owner.CallLater(owner.Count, 0.2f);
        Run(0.12);
        Assert.Equal(["begun", "0.1 s later", "inner", "after inner"], diary);
        Assert.Equal(0, owner.Calls);
        Run(0.1);
        Assert.Equal(1, owner.Calls);

        owner.CallLater(owner.Count, 0.1f);
        owner.Object.Destroy();
        // A call asked for after the destruction is dropped without an error, like the one that
        // was waiting.
        owner.CallLater(owner.Count, 0.1f);
        // Longer than the 3 s for which the routine still waits, so it would have written "never"
        // if it had lived on.
        Run(5);
        Assert.DoesNotContain("never", diary);
        Assert.Equal(1, owner.Calls);

        IEnumerator<Wait> Work()
        {
            diary.Add("begun");
            yield return Wait.Seconds(0.1f);
            diary.Add("0.1 s later");
            yield return Wait.For(owner.Run(Inner()));
            diary.Add("after inner");
            yield return Wait.Seconds(3f);
            diary.Add("never");
        }

        IEnumerator<Wait> Inner()
        {
            diary.Add("inner");
            yield break;
        }
    }

    [Fact]
    public void A_scene_changes_at_the_end_of_the_frame_and_survivors_stay()
    {
        Stage.Scenes.Add("one", () => new SceneObject { Children = [new Diary(diary, "one")] });
        Stage.Scenes.Add("two", () => new SceneObject { Children = [new Diary(diary, "two"), new Diary(diary, "three")] });
        SceneObject kept = Stage.CreateEmpty("kept");
        Stage.KeepAlive(kept);
        Stage.Scenes.Change("one");
        // The later request wins: "one" is not even created, and nothing happens until the frame
        // ends.
        Stage.Scenes.Change("two");
        Assert.Empty(diary);
        Stage.RunFrame(0.02);
        Assert.Equal(["two created", "three created", "two enabled", "three enabled"], diary);

        diary.Clear();
        Stage.Scenes.Change("one");
        Stage.RunFrame(0.02);
        // The old scene is gone completely before the new one is created. The lines of the frame's
        // steps are filtered out, since "two" and "three" still took part in it.
        Assert.Equal(
            ["two disabled", "two destroyed", "three disabled", "three destroyed", "one created", "one enabled"], diary.Where(IsLife));
        Assert.True(kept.IsAlive());
        Assert.Equal("one", Stage.Scenes.Current);

        // "fixed" ends in "ed" as well, but is a step and not a change of life.
        static bool IsLife(string line) =>
            line.EndsWith("ed", StringComparison.Ordinal) && !line.EndsWith("fixed", StringComparison.Ordinal);
    }

    [Fact]
    public void A_new_stage_begins_without_the_old_ones_settings()
    {
        (Clock.Scale, Stage.TargetFrameRate, Pointer.CanHover, Button.Current) = (0f, 30, false, new Button());
        Screen.Resize(1920, 1080);
        Pointer.Report(new(5, 5), true);
        Keys.Report(Key.A, true);
        // Lets the reported input and settings take effect, so that Begin has something to clear.
        Stage.RunFrame(0.02);
        Stage.Pause(true);

        Stage.Begin();
        Stage.RunFrame(0.02);
        Assert.Equal((0.02f, 50, 1280, 1L), (Clock.Game, Stage.TargetFrameRate, Screen.Width, Clock.FrameNumber));
        Assert.True(Pointer.CanHover && !Pointer.Down && !Keys.IsDown(Key.A) && Button.Current == null);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        for (int i = 0; i < 50; i++) Stage.Add(new Counter());
        // Lets the counters start, and anything that is allocated only once be allocated, before
        // measuring.
        Run(1);
        Assert.Equal(0, Allocations.Of(static () => Run(1)));
    }

    sealed class Counter : Component
    {
        public int Fixed;
        public int Frames;
        public int Calls;

        public void Count() => Calls++;

        protected override void OnFixedStep() => Fixed++;

        protected override void OnFrame() => Frames++;
    }

    sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }
}
