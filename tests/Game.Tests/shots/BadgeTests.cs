/*
 * Checks the short explanation beside a pressed badge and the pop-up that stays until it is
 * confirmed. The constructor prepares both tests: it opens home and adds two objects, left and
 * right, that stand for badges in the list.
 */
namespace Felthaven.Game.Tests.Shots;

/// <summary>The explanations of the badges that shared shots have.</summary>
public sealed class BadgeTests : GameTest
{
    static readonly BS_BESTSHOT_THUMB first = new() { Icon_Title = 901, Icon_Desc = 902 },
        second = new() { Icon_Title = 903, Icon_Desc = 904 };

    readonly Hand hand = new();
    readonly SceneObject left = new Sprite { At = new(-300f, 0f) }.Object, right = new Sprite { At = new(300f, 0f) }.Object;

    public BadgeTests()
    {
        // The pop-up has to be loaded before the place opens, so that the second test can find its
        // controller.
        ResourceManager.Instant.AddPreloadData("Places/PopupMenu/GlobalShotVideoIconDetailPopup");
        OpenPlace("home");
        hand.Run(1);
        Stage.Add(left);
        Stage.Add(right);
    }

    [Fact]
    public void A_pressed_badge_is_explained_for_some_seconds_or_until_the_list_moves()
    {
        ReferenceManager.ShowGlobalShareShotVideoMenu();
        hand.Run(0.5);
        ReferenceManager.ShowShotThumbInfo(left, first);
        hand.Run(3.2);
        Assert.True(hand.Sees("901") && hand.Sees("902"));
        // The second badge replaces the first and starts the time anew. The text still shows after
        // 3.2 seconds above and must be gone after 2.9 + 0.6 = 3.5 here.
        ReferenceManager.ShowShotThumbInfo(right, second);
        hand.Run(2.9);
        Assert.True(hand.Sees("903") && !hand.Sees("901"));
        hand.Run(0.6);
        Assert.False(hand.Sees("903"));

        ReferenceManager.ShowShotThumbInfo(left, first);
        hand.Run(1);
        ReferenceManager.HideShotThumbInfo();
        hand.Run();
        Assert.False(hand.Sees("901"));
        // Runs past the time at which the hidden text would have ended, so that a timer left over
        // can't bring it back unnoticed.
        hand.Run(4);
        Assert.False(hand.Sees("901"));
    }

    [Fact]
    public void The_pop_up_explains_a_badge_until_the_player_confirms()
    {
        var popup = UIControllerManager.Find<GlobalShotVideoIconDetailPopupController>()!;
        popup.Show(first);
        hand.Run(1);
        Assert.True(hand.Sees("901") && hand.Sees("902"));
        hand.Press("Confirm");
        hand.Run(1);
        Assert.False(popup.On);
    }
}
