/*
 * Builds places that open the shop's menus for a player named Mika with plenty of money. Open
 * hands Arrival.Begin the rich commands and a callback that shows the menu. Chips also sets
 * UIDefine's static flow, which has to happen before its menu is shown.
 */
namespace Felthaven.Game.Places;

/// <summary>The shop of a player who has some money, and a server that sells.</summary>
static class ShopMenuPlaces
{
    static readonly string[] rich = ["money all gold 128400", "money all diamond 640", "money all crystal 35", "level all 16"];

    [Place("shop", "the shop's first page", HasServer = true)]
    public static SceneObject Shop() => Open(ReferenceManager.ShowShopDetailPopup);

    [Place("shop-cues", "the shop's page of cues", HasServer = true)]
    public static SceneObject Cues() => Open(ReferenceManager.ShowShopMenu);

    [Place("shop-chips", "the shop's page of chips, which aren't sold yet", HasServer = true)]
    public static SceneObject Chips()
    {
        (UIDefine.isShopDetailFlow, UIDefine.ShopDetailFlow) = (true, UIDefine.ShopDetailFlowType.Shop_Special);
        // Doesn't use Open because it needs one more command, which goes ahead of the rich ones.
        // The flow set above is static, so it still holds when Then shows the menu.
        return Arrival.Begin(
            new Arrival { Nickname = "Mika", Commands = ["sellmaterials on", .. rich], Then = ReferenceManager.ShowShopMenu });
    }

    [Place("message-order", "sorting the player's own messages", HasServer = true)]
    public static SceneObject Messages() => Open(ReferenceManager.ShowChatPackOrderPopup);

    static SceneObject Open(Action menu) => Arrival.Begin(new Arrival { Nickname = "Mika", Commands = rich, Then = menu });
}
