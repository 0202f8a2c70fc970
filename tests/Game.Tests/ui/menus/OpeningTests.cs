/*
 * Measures how the kinds of menu open and close, by letting time run up to a chosen moment and
 * looking at their state there. The small classes at the end each stand on one of the game's
 * controllers; PopUp also writes down its callbacks in the order they run. IsActive ends when a
 * menu begins to close, On when it has gone.
 */
namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>How long menus take to open and close, and which of their methods run.</summary>
public sealed class OpeningTests : LobbyTest
{
    [Theory]
    [InlineData(typeof(PopUp), 0.25, 0.4)]
    [InlineData(typeof(Growing), 0.25, 0.25)]
    [InlineData(typeof(Menu), 0.3, 0.3)]
    [InlineData(typeof(Screenful), 0.2, 0.2)]
    [InlineData(typeof(AtOnce), 0, 0)]
    public void A_menu_that_is_closed_too_early_closes_once_it_has_opened(Type kind, double opening, double closing)
    {
        // The moments looked at lie up to two frames beside the expected one. A PopUp is asked to
        // close at 0.23 seconds, has to be closing at 0.27, is still on at 0.63 and has gone by
        // 0.71, around the expected 0.25 + 0.4.
        const double Frame = 0.02;
        var menu = (Controller)Activator.CreateInstance(kind)!;
        OpenLobby(menu);
        menu.ShowView();
        if (opening > 0)
        {
            Run(opening - Frame);
            menu.HideView();
            Assert.True(menu.IsActive);
            Run(2 * Frame);
        }
        else
        {
            // No time runs here: a menu without movement has to be inactive and off within the
            // same call.
            menu.HideView();
        }

        Assert.False(menu.IsActive);
        if (closing > 0)
        {
            Run(closing - 2 * Frame);
            Assert.True(menu.On);
            Run(4 * Frame);
        }

        Assert.False(menu.On);
    }

    [Fact]
    public void A_pop_up_is_filled_before_it_moves_and_opens_again_only_after_it_has_gone()
    {
        // The pop-up writes into the list that also hears the home screen open, so an unwanted
        // "home" would fail the comparisons too.
        PopUp menu = new() { Heard = Heard };
        OpenLobby(menu);
        menu.ShowView();
        Assert.Equal(["filled"], Heard);
        Run(0.5);
        menu.HideView();
        // A second call while closing must not be heard as another "closing".
        menu.HideView();
        Run(0.2);
        // Comes while the pop-up is still moving out, so it has to be ignored: no second "filled"
        // follows.
        menu.ShowView();
        Assert.Equal(["filled", "there", "closing", "next"], Heard);
        Run(0.3);
        menu.ShowView();
        menu.HideView();
        menu.HideView();
        Run(1);
        // The second round lacks "there", because the pop-up was told to close before it had
        // arrived.
        Assert.Equal(["filled", "there", "closing", "next", "gone", "filled", "closing", "next", "gone"], Heard);
    }

    [Theory]
    [InlineData(typeof(Menu))]
    [InlineData(typeof(Screenful))]
    public void A_menu_called_back_on_its_way_out_stays(Type kind)
    {
        var menu = (Controller)Activator.CreateInstance(kind)!;
        OpenLobby(menu);
        menu.ShowView();
        Run(0.5);
        menu.HideView();
        Run(0.1);
        menu.ShowView();
        Run(1);
        Assert.True(menu.On && menu.IsActive);
        // Comparing with a list of one shows that the menu was neither taken off nor entered
        // twice.
        Assert.Equal([menu], BackButtonManager.Instant.ActiveMenus);
        menu.HideView();
        Run(1);
        Assert.False(menu.On);
    }

    [Fact]
    public void When_the_end_of_the_lobby_closes_a_pop_up_no_other_menu_follows()
    {
        PopUp menu = new() { Heard = Heard };
        OpenLobby(menu);
        menu.ShowView();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
        Run(1);
        // Neither "next" nor "gone" may follow: the pop-up is cleaned up, but nothing else is
        // opened in a lobby that is ending.
        Assert.Equal(["filled", "closing"], Heard);
        Assert.Empty(BackButtonManager.Instant.ActivePopups);
        Assert.Null(UIControllerManager.Instant);
    }

    [Fact]
    public void A_bar_that_is_shown_again_while_it_slides_out_slides_back_in()
    {
        Bar bar = new();
        OpenLobby(bar);
        bar.ShowView();
        Run(0.1);
        bar.HideView();
        Run(0.1);
        bar.ShowView();
        Run(0.5);
        Assert.True(bar.On && bar.IsInside);
        // Both movements were broken off half-way, yet the bar has to end exactly in its place.
        Assert.Equal(Vector3.Zero, bar.Object.Position);
        bar.HideView();
        Run(0.5);
        Assert.False(bar.On);
    }

    sealed class Bar : LobbyMenuController
    {
        public Bar() => OutsidePos = new Vector3(0f, 100f, 0f);
    }

    sealed class PopUp : PopupController
    {
        /// <summary>
        /// Starts as a list of its own, since the timing test creates the pop-up without setting
        /// one.
        /// </summary>
        public List<string> Heard { get; init; } = [];

        protected override void InitData() => Heard.Add("filled");

        protected override void ResetData() => Heard.Add("closing");

        protected override void AfterClose() => Heard.Add("next");

        protected override void AfterMoveIn() => Heard.Add("there");

        protected override void AfterMoveOut() => Heard.Add("gone");
    }

    sealed class Growing : ScalePopupController;

    sealed class Menu : MenuController;

    sealed class Screenful : ComponentMenuController;

    sealed class AtOnce : FSPopupController;
}
