/*
 * Checks which widget gets a touch, in what order widgets are drawn, and how depth, alpha and
 * handlers behave when the tree changes or is copied. A test opens a small tree under an
 * InterfaceRoot, which also runs a first frame, then acts through Hand or paints with a silent
 * renderer. Area builds touchable slabs that write their events to heard, so most touch tests
 * compare that list in exact order. Positions count from the middle of the screen, which Hand
 * reaches at (640, 360).
 */
using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Tests.Widgets;

public sealed class InterfaceTests : InterfaceTest
{
    readonly List<string> heard = [];

    [Fact]
    public void The_topmost_area_takes_the_touch_and_keeps_it()
    {
        // All four areas lie on the same spot. The panel's depth counts before the widget's, so
        // "cover" wins with its own depth of 0 over "above" with 5.
        InterfaceRoot root = Open(
            new Panel { Name = "low", Depth = 0, Children = [Area("below", 0), Area("above", 5), Area("below too", 0)] },
            new Panel { Name = "high", Depth = 10, Children = [Area("cover", 0)] });
        Hand.PressAt(new Vector2(640, 360));
        Assert.Equal(["cover down", "cover up", "cover click"], heard);

        heard.Clear();
        // Waits until a newly uncovered area accepts presses again; without this the next press
        // would be ignored.
        Hand.Run(0.6);
        root.Object.Find("high")!.On = false;
        // Ends far from where it began, yet the area pressed first hears everything, and a drag
        // gives no click.
        Hand.Drag(new Vector2(640, 360), new Vector2(1000, 360));
        Assert.Equal(["above down", "above drag", "above up", "above drag end"], heard);

        heard.Clear();
        Hand.Run(0.6);
        // An invisible slab takes no touches. Of the two areas left at equal depth, the later
        // sibling is on top.
        root.Object.Find("above")!.Get<Slab>()!.Alpha = 0f;
        Hand.PressAt(new Vector2(640, 360));
        Assert.StartsWith("below too", heard[0]);

        heard.Clear();
        // Moves the areas to 640 + 720 = 1360, beyond the right edge of a screen whose middle is
        // at 640; a press there must reach nothing.
        root.Object.Find("low")!.Position = new Vector3(720, 0, 0);
        Hand.PressAt(new Vector2(1360, 360));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_quick_second_press_doesnt_hit_a_button_that_was_just_uncovered()
    {
        Button leave = new() { Name = "Leave", With = [new Slab(), new HitArea()] };
        // The first press hides this button and uncovers "Room", and the other two come too soon
        // to count there.
        leave.WhenClicked = () => leave.On = false;
        int entered = 0;
        Open(new Panel
        {
            Children = [new Button { Name = "Room", WhenClicked = () => entered++, With = [new Slab(), new HitArea()] }, leave],
        });
        for (int presses = 0; presses < 3; presses++) Hand.PressAt(new Vector2(640, 360));
        Assert.Equal((false, 0), (leave.On, entered));
        // Lets the pause after the uncovering run out, so that the presses below test only
        // repeated clicks.
        Hand.Run(0.6);
        // A button that stays in its place takes every press, however quick.
        for (int presses = 0; presses < 3; presses++) Hand.PressAt(new Vector2(640, 360));
        Assert.Equal(3, entered);
    }

    [Fact]
    public void The_right_mouse_button_drags_only_areas_of_its_own_that_nothing_covers()
    {
        Vector2 middle = new(640, 360), below = new(640, 200);
        InterfaceRoot root = Open(new Panel { Children = [Area("table", 0), Area("grip", 1, isForRightButton: true), Area("menu", 2)] });
        // "menu" doesn't listen to the right button but still covers "grip", so nobody hears the
        // drag.
        Hand.Drag(middle, below, isRight: true);
        Assert.Empty(heard);

        root.Object.Find("menu")!.On = false;
        // A left press passes through "grip", which is for the right button only, and reaches the
        // table below it.
        Hand.PressAt(middle);
        Hand.Drag(middle, below, isRight: true);
        Assert.Equal(["table down", "table up", "table click", "grip down", "grip drag", "grip up", "grip drag end"], heard);
    }

    [Fact]
    public void A_press_that_the_window_interrupts_clicks_nothing_and_ends_a_drag()
    {
        Vector2 middle = new(640, 360), below = new(640, 200);
        Open(new Panel { Children = [Area("list", 0)] });
        // Holds the button down without moving, so the interruption ends a plain press: it must
        // give "up" but no click. The second round has moved and must also get its "drag end".
        Hand.Drag(middle, middle, release: false);
        Pointer.Interrupt();
        Hand.Run();
        Hand.Drag(middle, below, release: false);
        Pointer.Interrupt();
        Hand.Run();
        Assert.Equal(["list down", "list up", "list down", "list drag", "list up", "list drag end"], heard);
    }

    [Fact]
    public void Panels_are_stacked_by_depth_and_effects_keep_above_their_card()
    {
        Panel card = new() { Depth = 5, Children = [new Slab { Name = "card" }] };
        Panel cover = new() { Depth = 6, Children = [new Slab(), new Picture { Depth = 1, Texture = new Texture(1, 1) }] };
        Glitter glitter = new();
        Open(card, cover, glitter);
        glitter.StandOn(card.Object);
        Painter painter = new(new Canvas(new SilentRenderer(), SpriteBook.Empty));
        // Queues are dealt out while painting, so they are compared only after Paint, and again
        // after each change of depth.
        painter.Paint();
        Assert.InRange(glitter.Queue, card.HighestQueue + 1, cover.StartingQueue - 1);
        // The cover's slab and picture fall into two groups, whose queues lie 10 apart.
        Assert.Equal(10, cover.Groups[1].FinalQueue - cover.Groups[0].FinalQueue);

        card.Depth = 7;
        painter.Paint();
        Assert.True(card.StartingQueue > cover.HighestQueue);
        // The glitter has to follow its card above the cover without another call of StandOn.
        Assert.Equal(card.HighestQueue + 1, glitter.Queue);
    }

    [Fact]
    public void A_click_on_a_failing_handler_leaves_no_current_button()
    {
        Button? current = null;
        Button button = new()
        {
            Name = "OK",
            WhenClicked = () => throw new InvalidOperationException("on purpose"),
            With = [new Slab(), new HitArea()],
        };
        // Button.Current is set only while a click is handled, so it has to be noted from inside a
        // handler.
        button.Clicks.AddOnce(() => current = Button.Current);
        Open(new Panel { Children = [button] });
        Hand.Press("OK");
        Assert.Null(Button.Current);
        // The exception doesn't reach the test: it is caught during the click and kept in Errors.
        Assert.Single(Errors);
        Errors.Clear();

        button.WhenClicked = null;
        Hand.Press("OK");
        Assert.Same(button, current);
        Assert.Null(Button.Current);
    }

    [Fact]
    public void A_copied_card_answers_with_its_own_parts_and_only_its_button_hears_a_click()
    {
        SceneObject template = new Card().Object;
        template.Position = new Vector3(-200, 0, 0);
        InterfaceRoot root = Open(new Panel { Name = "Panel", Children = [template] });
        // Belongs to the template's button alone. Buying on the copy must not run it, which the
        // empty list below proves.
        template.Get<Card>()!.Bought.Clicks.Add(() => heard.Add("added by code"));
        SceneObject copy = template.CopyUnder(root.Object.Find("Panel")!);
        copy.Position = new Vector3(200, 0, 0);
        Run(0.02);

        // Buy must run on the copied card: a handler still bound to the template would change the
        // wrong price.
        Hand.PressAt(Hand.OnScreen(copy.Find("Buy")!));
        Assert.Equal("sold", copy.Get<Card>()!.Price.Text);
        Assert.Equal("100", template.Get<Card>()!.Price.Text);
        Assert.Empty(heard);
        // "Buy" covers heights from -80 to -40, so the card's middle belongs to the card's own
        // button.
        Hand.PressAt(Hand.OnScreen(template));
        Assert.Equal("chosen", template.Get<Card>()!.Price.Text);
        Assert.Equal("sold", copy.Get<Card>()!.Price.Text);
    }

    [Fact]
    public void Widgets_have_their_parents_depth_until_they_get_their_own()
    {
        Label text = new("text", 20) { Name = "text" };
        Slab plane = new() { Name = "plane", Children = [text] }, high = new() { Name = "high", Depth = 3 };
        // "plane" and "text" take over the card's 2, while "high" keeps its 3. So "high" is drawn
        // last although it is listed before "plane", and "later", with no depth to inherit, comes
        // first.
        Slab card = new() { Name = "card", Depth = 2, Children = [high, plane] }, later = new() { Name = "later" };
        foreach (Widget widget in new Widget[] { text, plane, high, card, later }) widget.Drawing += drawn => heard.Add(drawn.Name);
        Open(new Panel { Children = [card, later] });
        Assert.Equal(["later", "card", "plane", "text", "high"], heard);
        // Each widget moves by 10 exactly once, whether its depth is its own or inherited: 2
        // becomes 12 and 3 becomes 13.
        Widget.ShiftDepth(card, 10);
        Assert.Equal((12, 12, 12, 13), (card.Depth, plane.Depth, text.Depth, high.Depth));
    }

    [Fact]
    public void Clicks_on_developer_tools_dont_reach_the_game_below()
    {
        Stage.Machine.Developing = true;
        Tool tool = new();
        Open(new Panel { Children = [Area("below", 0)] });
        Stage.Add(tool);
        // Runs a frame so that the overlay is there before the first press.
        Hand.Run();
        Hand.PressAt(new Vector2(640, 360));
        // Starts on the tool's drag area, 100 to the right of the middle, and moves by (770 - 740,
        // 380 - 360) = (30, 20).
        Hand.Drag(new Vector2(740, 360), new Vector2(770, 380));
        Assert.Empty(heard);
        Assert.Equal((1, new Vector2(30, 20)), (tool.Clicks, tool.Dragged));

        // Without developer mode the overlay takes no input, so the same press now reaches the
        // area below.
        Stage.Machine.Developing = false;
        Hand.Run();
        Hand.PressAt(new Vector2(640, 360));
        Assert.Equal(["below down", "below up", "below click"], heard);
        Assert.Equal(1, tool.Clicks);
    }

    [Fact]
    public void Alpha_multiplies_down_the_tree()
    {
        Label label = new("text", 20) { Alpha = 0.5f };
        // The plain object between slab and label has no alpha and must pass its parent's on: 0.5
        // * 0.5 * 0.5 = 0.125.
        Slab parent = new() { Alpha = 0.5f, Children = [new SceneObject { Children = [label] }] };
        Panel panel = new() { Alpha = 0.5f, Children = [parent] };
        Open(panel);
        Assert.Equal(0.125f, label.FinalAlpha, 0.01f);
        panel.Alpha = 1f;
        Assert.Equal(0.25f, label.FinalAlpha, 0.01f);
        // Takes the slab out of the chain, leaving 1 * 0.5.
        label.Object.AttachTo(panel);
        Assert.Equal(0.5f, label.FinalAlpha, 0.01f);
    }

    [Fact]
    public void A_widget_attached_while_its_parent_was_hidden_is_drawn_until_destroyed()
    {
        SceneObject cue = new("Cue") { On = false };
        Open(new Panel { Children = [cue] });
        Slab light = new();
        int drawn = 0;
        light.Drawing += _ => drawn++;
        // Put on the stage by itself first, so the light has no panel until it is attached below
        // the hidden cue.
        Stage.Add(light);
        light.Object.AttachTo(cue);
        cue.On = true;
        Painter painter = new(new Canvas(new SilentRenderer(), SpriteBook.Empty));
        painter.Paint();
        light.Object.Destroy();
        painter.Paint();
        // One drawing from the first Paint, and none from the second, after the light was
        // destroyed.
        Assert.Equal(1, drawn);
    }

    /// <summary>
    /// Builds a slab without a position of its own, so areas in a panel overlap and depth or
    /// sibling order decides between them.
    /// </summary>
    Slab Area(string name, int depth, bool isForRightButton = false)
    {
        TouchListener listener = new()
        {
            WhenClicked = () => heard.Add($"{name} click"),
            WhenPressed = down => heard.Add($"{name} {(down ? "down" : "up")}"),
        };
        listener.DragStarted += () => heard.Add($"{name} drag");
        listener.DragEnded += () => heard.Add($"{name} drag end");
        return new Slab { Name = name, Depth = depth, With = [new HitArea { IsForRightButton = isForRightButton }, listener] };
    }

    /// <summary>Handles its own clicks, like the cards in menus.</summary>
    sealed class Card : Component
    {
        public Card()
        {
            // The handler reads Price only when clicked, by which time the assignment below has
            // set it.
            With = [new Slab { Size = (160, 200) }, new HitArea(), new Button { WhenClicked = () => Price!.Text = "chosen" }];
            Children =
            [
                Price = new Label("100", 20) { At = new(0, 50) },
                Bought = new Button
                {
                    Name = "Buy",
                    At = new(0, -60),
                    WhenClicked = Buy,
                    With = [new Slab { Size = (80, 40) }, new HitArea()],
                },
            ];
        }

        public Label Price { get; }

        public Button Bought { get; }

        void Buy() => Price.Text = "sold";
    }

    sealed class Tool : Component
    {
        public int Clicks;
        public Vector2 Dragged;

        protected override void OnOverlay(Overlay overlay)
        {
            if (overlay.Button(Rect.Centred(60, 30), "Click")) Clicks++;
            // DragArea gives the movement since the last call, so the sum is the whole way
            // dragged.
            Dragged += overlay.DragArea(Rect.Centred(new Vector2(100, 0), 30, 30));
        }
    }

    /// <summary>
    /// Draws nothing, because only its place in the queue is checked.
    /// </summary>
    sealed class Glitter : Visual
    {
        protected override void Paint(Canvas canvas) { }
    }
}
