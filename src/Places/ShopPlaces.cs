/*
 * Builds places for the game's currencies by giving Arrival.Begin server commands that prepare the
 * player and a callback that shows a menu. Diamonds first puts a test store in place, and Daily
 * turns the winners' shop to today's page once it is shown. BesideTable enters a room instead and
 * leaves the popup to the coroutine OpenAtTable.
 */
using Felthaven.Game.Shop.Pvp;

namespace Felthaven.Game.Places;

/// <summary>Menus about the game's currencies: where they come from, and what PvP coins buy.</summary>
static class ShopPlaces
{
    [Place("shop-gold", "the ways to earn gold, which isn't sold", HasServer = true)]
    public static SceneObject Gold() => Open(ReferenceManager.ShowCoinShopPopup);

    [Place("shop-diamonds", "buying diamonds from a test store that takes no money", HasServer = true)]
    public static SceneObject Diamonds()
    {
        // Comes before the arrival, so that the test store is in charge by the time the popup asks
        // for one.
        TestStoreHost.TakeOver();
        // Creates the manager that takes the store's answers. Otherwise the game's first scenes do that, which a place skips.
        _ = ZVRAndroidManager.Instance;
        return Open(ReferenceManager.ShowCashShopPopup, "openstore on");
    }

    [Place("shop-match", "the ways to earn gold, opened during a match", HasServer = true)]
    public static SceneObject BesideTable() => Open(
        static () =>
        {
            RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(1101)!);
            // The popup can't simply follow here, since the game scene isn't current yet. NetData
            // runs the coroutine that waits for it.
            NetData.Instant.Run(OpenAtTable());
        },
        "fill all",
        "opponent computer 0.5");

    [Place("shop-crystals", "the ways to earn crystals", HasServer = true)]
    public static SceneObject Crystals() => Open(ReferenceManager.ShowCrystalShopPopup);

    [Place("shop-pvp", "the winners' shop", HasServer = true)]
    public static SceneObject Pvp() => Open(ReferenceManager.ShowPvPShopMenu, "money all battlecoin 60", "money all diamond 100");

    [Place("shop-daily", "today's offers in the winners' shop", HasServer = true)]
    public static SceneObject Daily() => Open(
        static () =>
        {
            ReferenceManager.ShowPvPShopMenu();
            // Needs the controller of the menu shown just before; in the other order Find would
            // have nothing to return.
            UIControllerManager.Find<PvPShopMenuController>()!.ShowToday();
        },
        "money all battlecoin 60",
        "money all diamond 100");

    static IEnumerator<Wait> OpenAtTable()
    {
        // Checks again and again until the game scene is current, then one more second passes.
        // Without the wait the popup would be requested while another scene is still current.
        yield return Wait.Until(static () => KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.GameScene));
        yield return Wait.Seconds(1);
        ReferenceManager.ShowCoinShopPopup();
    }

    static SceneObject Open(Action menu, params string[] commands) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = commands, Then = menu });
}
