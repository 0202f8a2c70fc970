using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Tests.Widgets;

public sealed class InterfaceTests : StageTest
{
    readonly Player player = new();
    readonly List<string> heard = [];

    [Fact]
    public void The_topmost_area_takes_the_touch_and_keeps_it()
    {
        InterfaceRoot root = Open(
            new Panel { Name = "low", Depth = 0, Children = [Area("below", 0), Area("above", 5), Area("below too", 0)] },
            new Panel { Name = "high", Depth = 10, Children = [Area("cover", 0)] });
        player.PressAt(new Vector2(640, 360));
        Assert.Equal(["cover down", "cover up", "cover click"], heard);

        heard.Clear();
        root.Object.Named("high")!.On = false;
        player.Drag(new Vector2(640, 360), new Vector2(1000, 360));
        Assert.Equal(["above down", "above drag", "above up", "above drag end"], heard);

        heard.Clear();
        root.Object.Named("above")!.Get<Slab>()!.Alpha = 0f;
        player.PressAt(new Vector2(640, 360));
        Assert.StartsWith("below too", heard[0]);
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
        painter.Paint();
        Assert.InRange(glitter.Queue, card.HighestQueue + 1, cover.StartingQueue - 1);
        Assert.Equal(10, cover.Groups[1].FinalQueue - cover.Groups[0].FinalQueue);

        card.Depth = 7;
        painter.Paint();
        Assert.True(card.StartingQueue > cover.HighestQueue);
        Assert.Equal(card.HighestQueue + 1, glitter.Queue);
    }

    [Fact]
    public void A_click_on_a_failing_handler_leaves_no_current_button()
    {
        Button? current = null;
        Button button = new() { Name = "OK", Clicked = () => throw new InvalidOperationException("on purpose"), With = [new Slab(), new HitArea()] };
        button.Clicks.AddOnce(() => current = Button.Current);
        Open(new Panel { Children = [button] });
        player.Press("OK");
        Assert.Null(Button.Current);
        Assert.Single(Troubles);
        Troubles.Clear();

        button.Clicked = null;
        player.Press("OK");
        Assert.Same(button, current);
        Assert.Null(Button.Current);
    }

    [Fact]
    public void Alpha_multiplies_down_the_tree()
    {
        Label label = new("text", 20) { Alpha = 0.5f };
        Slab parent = new() { Alpha = 0.5f, Children = [new SceneObject { Children = [label] }] };
        Panel panel = new() { Alpha = 0.5f, Children = [parent] };
        Open(panel);
        Assert.Equal(0.125f, label.FinalAlpha, 0.01f);
        panel.Alpha = 1f;
        Assert.Equal(0.25f, label.FinalAlpha, 0.01f);
        label.Object.AttachTo(panel);
        Assert.Equal(0.5f, label.FinalAlpha, 0.01f);
    }

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }

    static InterfaceRoot Open(params SceneObject[] children)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("UI");
        root.Children = children;
        Stage.Add(root);
        Stage.RunFrame(0.02);
        return root;
    }

    Slab Area(string name, int depth)
    {
        TouchListener listener = new() { WhenClicked = () => heard.Add($"{name} click"), WhenPressed = down => heard.Add($"{name} {(down ? "down" : "up")}") };
        listener.DragStarted += () => heard.Add($"{name} drag");
        listener.DragEnded += () => heard.Add($"{name} drag end");
        return new Slab { Name = name, Depth = depth, With = [new HitArea(), listener] };
    }

    sealed class Glitter : Visual
    {
        protected override void Paint(Canvas canvas) { }
    }
}
