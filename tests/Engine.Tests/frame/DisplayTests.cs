/*
 * Checks what is drawn when a display shows pictures at another rate than the stage runs frames.
 * The tests open Runners or lists, and Show asks the Display for one picture after another. A
 * Runner moves in its fixed steps or by the length of the frame, and its Paint notes the place
 * where it is really drawn, so Seen can differ from the place that the last step has set. Lists
 * are watched by a handler on Stage.Draw, which is added before the pictures in question and
 * removed after them.
 */
using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Input;
using Felthaven.Engine.Tests.Widgets;
using Felthaven.Engine.Widgets.Lists;

namespace Felthaven.Engine.Tests.Frame;

public sealed class DisplayTests : InterfaceTest
{
    /// <summary>
    /// In units a second; with fixed steps of 0.02 s it makes 5 units a step.
    /// </summary>
    const float Speed = 250f;

    [Theory]
    [InlineData(30, 50)]
    [InlineData(50, 50)]
    [InlineData(60, 50)]
    [InlineData(75, 50)]
    [InlineData(144, 50)]
    [InlineData(60, 30)]
    public void Evenly_moving_things_advance_equally_in_each_picture(int pictures, int frames)
    {
        // At 50 frames a second the runner moves like balls, by one fixed step in each frame; at 30 it moves like menus, by the length of
        // the frame.
        Runner runner = new() { Way = frames == 50 ? Speed * 0.02f : 0f, Pace = frames == 50 ? 0f : Speed };
        Open(runner);
        Stage.TargetFrameRate = frames;
        Display display = new(pictures);
        Show(display, 5);
        // The first five pictures are only for settling down and don't count.
        runner.Seen.Clear();
        long before = Clock.FrameNumber;
        Show(display, pictures);

        Assert.Equal(pictures, runner.Seen.Count);
        // At 144 pictures a second the runner has to advance 250 / 144 = 1.74 units in each,
        // though its own steps are 5 units long, so the places between two steps have to be worked
        // out.
        Assert.All(runner.Ways, way => Assert.Equal(Speed / pictures, way, 0.01f));
        // The lower of the two rates decides how many frames run: 144 pictures at 50 frames take
        // 49 to 51 frames, 30 pictures take 29 to 31.
        Assert.InRange(Clock.FrameNumber - before, Math.Min(pictures, frames) - 1, Math.Min(pictures, frames) + 1);
    }

    [Fact]
    public void Motion_stays_even_if_the_machine_notices_the_displays_refresh_late()
    {
        Runner runner = new();
        Open(runner);
        Display display = new(60);
        // The fixed seed repeats the same delays, of up to 4 ms, in each run.
        Random random = new(1);
        // The display is a little slower than the 60 pictures a second that it reports.
        for (int i = 0; i < 300; i++) display.ShowNext(TimeSpan.FromMilliseconds(i * 16.7 + random.NextDouble() * 4));
        // The first 100 distances are left out, as the display's true rhythm has to be learnt
        // first. After that each is 250 * 0.0167 = 4.175 units, despite the uneven calls.
        Assert.All(runner.Ways.Skip(100), way => Assert.Equal(Speed * 0.0167f, way, 0.04f));

        // Three pictures are missed, and the next one has to catch up.
        float reached = runner.Seen[^1];
        // The loop ended with picture 299, so 303 comes four intervals later and has to cover 4 *
        // 4.175 = 16.7 units at once.
        display.ShowNext(TimeSpan.FromMilliseconds(303 * 16.7));
        Assert.Equal(Speed * 0.0167f * 4, runner.Seen[^1] - reached, 0.1f);
    }

    [Fact]
    public void Jumping_things_are_never_shown_between_two_places()
    {
        // The jumper never calls Jump, so its 300 units a step must count as a jump by their
        // length alone; the 20 units of the other need the call.
        Runner jumper = new() { Way = 300f }, put = new() { Way = 20f, Jumps = true }, newcomer = new() { Way = 0f, On = false };
        Open(jumper, put, newcomer);
        Display display = new(144);
        Show(display, 40);
        // A place between two steps, such as 150, would leave a remainder.
        Assert.All(jumper.Seen, place => Assert.Equal(0f, place % 300f));
        Assert.All(put.Seen, place => Assert.Equal(0f, place % 20f));

        newcomer.At = new(-200, 0);
        newcomer.On = true;
        // This second place is set after switching on but before any picture. The first picture
        // must show -100, and nothing between it and the -200 from before.
        newcomer.At = new(-100, 0);
        Show(display, 1);
        Assert.Equal(-100f, newcomer.Seen[0]);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(75)]
    [InlineData(144)]
    public void The_next_picture_shows_what_the_pointer_does(int rate)
    {
        Runner held = new() { Way = 0f };
        // Pressing puts the runner at 10 and letting go puts it back at 0, so each round of the
        // loop begins alike.
        TouchListener listener = new() { WhenPressed = down => held.At = new(down ? 10 : 0, 0), WhenDragged = way => held.At += way };
        held.With = [new HitArea { Area = Rect.Centred(400, 400) }, listener];
        Open(held);
        Display display = new(rate);
        Show(display, 7);
        for (int i = 0; i < 20; i++)
        {
            Pointer.Report(new(640, 360), true);
            Show(display, 1);
            Assert.Equal(10f, held.Seen[^1]);
            // Of two places reported before one picture, only the newer one counts.
            Pointer.Report(new(600, 360), true);
            Pointer.Report(new(740, 360), true);
            Show(display, 1);
            // The press gave 10 and the drag from 640 to 740 adds 100. Had the place at 600 been
            // shown, it would be -30.
            Assert.Equal(110f, held.Seen[^1]);
            Pointer.Report(new(740, 360), false);
            Show(display, 1);
            Assert.Equal(0f, held.Seen[^1]);
        }
    }

    [Fact]
    public void The_edge_of_a_list_stays_still_while_its_rows_glide()
    {
        ScrollArea area = new(300, 300) { Children = [new RecycledList(50) { Rows = 100, NewRow = static () => new Runner { Way = 0f } }] };
        Open(area);
        Display display = new(144);
        List<float> edges = [];
        Stage.Draw += Look;
        // The 100 rows of 50 units are far taller than the area of 300, which leaves room to glide
        // by 500.
        PanelSpring.Begin(area.Panel, new Vector2(0, 500));
        Show(display, 100);
        Stage.Draw -= Look;
        Assert.All(edges, edge => Assert.Equal(150f, edge, 0.01f));

        // The panel moves one way and its view the other, so their sum is the upper edge, half of
        // 300. It would shake if only one of them were shown between two frames.
        void Look() => edges.Add(area.Panel.Object.Position.Y + area.Panel.View.Top);
    }

    /// <summary>Otherwise a list would twitch when new entries come in above the visible ones.</summary>
    [Fact]
    public void A_list_that_is_moved_at_once_is_never_shown_on_its_way()
    {
        Runner anything = new() { Way = 0f };
        ScrollArea area = new(300, 300) { Children = [new RecycledList(50) { Rows = 100, NewRow = static () => new Runner { Way = 0f } }] };
        Open(anything, area);
        Display display = new(144);
        Show(display, 5);
        float start = area.Panel.Object.Position.Y;
        // A set keeps each place once, so a single picture on the way, say at start + 50, would
        // add a third entry and fail the comparison.
        HashSet<float> places = [];
        Stage.Draw += Look;
        // The runner only lends its timer. 0.1 s is about 14 pictures at this rate, so the move
        // falls well inside the 40 that are watched.
        anything.CallLater(() => area.View.MoveBy(new Vector2(0, 100)), 0.1f);
        Show(display, 40);
        Stage.Draw -= Look;
        Assert.Equal([start, start + 100f], places);

        void Look() => places.Add(area.Panel.Object.Position.Y);
    }

    [Fact]
    public void Rows_are_in_their_places_from_the_first_picture_on()
    {
        RecycledList list = new(20)
        {
            Enabled = false,
            Rows = 12,
            Children = [.. Enumerable.Range(0, 12).Select(static _ => new Runner { Way = 0f }.Object)],
        };
        Open(new ScrollArea(300, 300) { Children = [list] });
        Display display = new(144);
        Show(display, 5);
        // Added before the list is enabled, so that the very first picture with rows is looked at
        // too.
        Stage.Draw += Look;
        list.Enabled = true;
        Show(display, 10);
        Stage.Draw -= Look;

        void Look() => Assert.All(list.Children, static row => Assert.Equal(0f, row.Position.Y % 20f));
    }

    static void Show(Display display, int pictures)
    {
        for (; pictures > 0; pictures--) display.ShowNext();
    }

    /// <summary>Moves evenly, and remembers where each picture has shown it.</summary>
    sealed class Runner : Visual
    {
        /// <summary>How far the runner moves in each fixed step.</summary>
        public float Way { get; init; } = Speed * 0.02f;

        /// <summary>How far the runner moves in a second, if it moves by the length of each frame.</summary>
        public float Pace { get; init; }

        public bool Jumps { get; init; }

        public List<float> Seen { get; } = [];

        /// <summary>
        /// Distances between neighbouring pictures: each place is paired with the one before it, so
        /// n places give n - 1 distances.
        /// </summary>
        public IEnumerable<float> Ways => Seen.Skip(1).Zip(Seen, static (next, last) => next - last);

        protected override void OnFixedStep()
        {
            if (Way == 0f) return;
            // Has to come before the move, which it marks as one not to be smoothed.
            if (Jumps) Object.Jump();
            At += new Vector2(Way, 0f);
        }

        protected override void OnMotion()
        {
            if (Pace != 0f) At += new Vector2(Pace * Clock.Delta, 0f);
        }

        /// <summary>
        /// The factor turns scene units back into the units of At. Rounding removes float noise, as
        /// 299.99997 % 300 would otherwise not be 0.
        /// </summary>
        protected override void Paint(Canvas canvas) => Seen.Add(MathF.Round(Object.ScenePosition.X * 360f, 3));
    }
}
