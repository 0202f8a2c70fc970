/*
 * Checks the drawing order of menus, the depth of template widgets and the black screen between
 * scenes. DepthManager keeps a list for each category, and a panel's depth is the category's base,
 * plus 100 for each place in the list counted from 1, plus the panel's own depth. Moving one menu
 * therefore renumbers its neighbours.
 */
namespace Felthaven.Game.Tests.Ui.Layers;

public sealed class DepthManagerTests : GameTest
{
    static DepthManager Manager => DepthManager.Instant;

    [Fact]
    public void Each_layer_lies_above_the_lower_ones_and_the_newest_above_its_neighbours()
    {
        Panel box = Open(5), a = Open(), b = Open(7);
        Manager.MoveToFront(box.Object, ListCategory.Notification);
        // 30 000 for the category, 100 for the first place and 5 of its own.
        Assert.Equal(30105, box.Depth);
        Manager.MoveToFront(a.Object, ListCategory.Popup);
        Manager.MoveToFront(b.Object, ListCategory.Popup);
        Assert.Equal((20100, 20207), (a.Depth, b.Depth));

        // A menu may change its panel's depth itself. That difference stays.
        a.Depth += 3;
        Manager.MoveToFront(a.Object, ListCategory.Popup);
        // Now a is second, 20 200 + 3, and b has moved down to first, 20 100 + 7.
        Assert.Equal((20203, 20107), (a.Depth, b.Depth));
    }

    [Fact]
    public void Destroyed_menus_make_room_and_hidden_menus_keep_their_place()
    {
        Panel first = Open(), hidden = Open(), last = Open();
        // An object without a panel takes up a place as well, which is why the last menu gets 10
        // 400 and not 10 300.
        SceneObject without = Stage.CreateEmpty();
        foreach (SceneObject shown in new SceneObject[] { first, hidden, without, last }) Manager.MoveToFront(shown, ListCategory.UI);
        Assert.Equal((10100, 10200, 10400), (first.Depth, hidden.Depth, last.Depth));
        hidden.On = false;
        first.Object.Destroy();
        Panel next = Open();
        Manager.MoveToFront(next.Object, ListCategory.UI);
        Assert.Equal((10100, 10300, 10400), (hidden.Depth, last.Depth, next.Depth));
        Assert.Equal(0, Manager.GetCategory(ListCategory.UI)[1].addedDepth);

        hidden.On = true;
        // The 3 is the number of entries that stay above it: hidden, the one without a panel, and
        // last.
        Manager.InsertFromBack(next.Object, ListCategory.UI, 3);
        Assert.Equal((10100, 10200, 10400), (next.Depth, hidden.Depth, last.Depth));
    }

    [Fact]
    public void All_widgets_of_a_template_are_raised_by_the_same_depth()
    {
        Box part = new();
        UIAccumulatedDepth lifted = new() { accumulatedDepthValue = 2, With = [new Box()], Children = [part] };
        Stage.Add(lifted);
        lifted.AdjustDepth(3);
        lifted.AdjustDepth(3);
        // The raises add up: 2 + 3 + 3 = 8, for the template's own box and for its child alike.
        Assert.Equal((8, 8), (lifted.Object.Get<Box>()!.Depth, part.Depth));
    }

    [Fact]
    public void The_black_screen_between_scenes_stays_until_the_new_scene_has_faded_in()
    {
        GameStart.SetUp();
        GlobalGUI.Instant.Initialize();
        UIBlind blind = GlobalGUI.Instant.GuiBlind!;
        Assert.False(blind.Object.Active);
        NetData.Instant.Run(KWSceneManager.Instant.ChangeSceneWithFadeOut(KWSceneManager.SceneType.TitleScene, 0.2f));
        Run(0.1);
        // Half-way through the fade of 0.2 seconds the scene must not have changed yet, or the
        // player would see the switch.
        Assert.Equal("", Stage.Scenes.Current);
        Run(0.2);
        Assert.Equal("TitleScene", Stage.Scenes.Current);
        Assert.Equal(20100, blind.Object.Get<Panel>()!.Depth);
        Assert.True(blind.Object.Active);

        blind.FadeIn();
        Run(0.2);
        Assert.False(blind.Object.Active);
        Stage.CreateEmpty("gone").AttachTo(GlobalGUI.Instant.GuiCenterAnchor);
        GlobalGUI.Instant.ClearCenterAnchor();
        // Clearing the anchor removes what scenes have put there but spares the blind, even while
        // it is inactive.
        Assert.Same(blind.Object, Assert.Single(GlobalGUI.Instant.GuiCenterAnchor!.Children));
    }

    static Panel Open(int depth = 0)
    {
        Panel panel = new() { Depth = depth };
        Stage.Add(panel);
        return panel;
    }
}
