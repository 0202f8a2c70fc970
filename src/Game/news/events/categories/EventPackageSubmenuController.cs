/*
 * Offers packages through a row of buttons, one page and one buy button. InitData makes the
 * buttons and presses the first; Choose then builds the page and stores the pack in chosen, which
 * Buy and OnPurchaseSuccess read. ShowPurchase draws the state of chosen, so it must run after
 * each change to it.
 */
using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.News.Events.Categories;

/// <summary>Packages that are sold for a limited time: a button for each, and the page of the chosen one.</summary>
sealed partial class EventPackageSubmenuController : Controller
{
    /// <summary>
    /// Four buttons fill the row: with First and Apart their centres lie at -306, -102, 102 and
    /// 306. Further packs get no button.
    /// </summary>
    const int Most = 4;
    const float First = -306f, Apart = 204f, PageScale = 0.77f;

    readonly SceneObject names = new("Packages"),
        page = new("Package") { Position = new Vector3(0f, 2f, 0f), Scale = new Vector3(PageScale, PageScale, 1f) };
    readonly Label ends = new("", TextStyles.Label) { Name = "Ends", Pivot = Pivot.Left, At = new(-400f, -220f) };
    readonly Label bought = new("", TextStyles.Item) { Key = Say.Owned, Name = "Bought", Pivot = Pivot.Right, At = new(400f, -220f) };
    readonly MenuButton buy = new("", ButtonKind.Primary) { Name = "Buy package", Width = 208, At = new(304f, -220f) };

    EventPurchasePack? chosen;

    public EventPackageSubmenuController()
    {
        On = false;
        buy.Clicked = Buy;
        Children = [names, page, ends, bought, buy];
    }

    protected override void InitData()
    {
        // Choose returns early for the pack that is already chosen, so without this the new first
        // button wouldn't be marked nor the remaining time renewed.
        chosen = null;
        names.DestroyChildren();
        names.Children = [.. EventPurchaseFullPopupModel.Instant.EventPurchasePacks.Take(Most).Select(NewButton)];
        if (names.Children is [{ } first, ..]) first.Get<MenuButton>()!.Clicked!();
    }

    [Hears(nameof(ReferenceManager.PurchaseItemData))]
    void OnPurchaseSuccess(rs_purchase_item message)
    {
        // With nothing chosen the left side is null, which differs from every index, so the answer
        // is ignored.
        if (!IsActive || chosen?.ShopIndex != message.shopIndex) return;
        // The mark is set on the pack itself, so it still counts when the player chooses another
        // pack and comes back.
        chosen.Purchased = true;
        ShowPurchase();
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ItsYours));
    }

    SceneObject NewButton(EventPurchasePack pack, int place)
    {
        MenuButton button = new(pack.Title) { Name = $"Package {place}", Width = 192, At = new(First + Apart * place, 222f) };
        button.Clicked = () => Choose(button, pack);
        return button;
    }

    void Choose(MenuButton pressed, EventPurchasePack pack)
    {
        if (chosen == pack) return;
        chosen = pack;
        // The buttons share no state, so each is set anew: the pressed one primary, the rest
        // secondary.
        foreach (SceneObject name in names.Children)
            name.Get<MenuButton>()!.Kind = name == pressed.Object ? ButtonKind.Primary : ButtonKind.Secondary;
        page.DestroyChildren();
        page.Children = [new PackPage(pack)];
        // Worked out once for each choice; the text doesn't count down while the page stays open.
        ends.Text = Say.EndsIn(RemainingTime.ParseRemainingTime(pack.EndsTime - ServerTime.CurrentTime));
        ShowPurchase();
    }

    void ShowPurchase()
    {
        bought.On = chosen!.Purchased;
        buy.On = !bought.On;
        // A pack without a row in the shop table has no price, and the empty text makes the button
        // unusable below.
        buy.Text = TableUtil.Find<BS_SHOPTABLE>(chosen.ShopIndex) is { } row ? ShopProducts.Instant.ConvertInAppItemPrice(row) : "";
        buy.Usable = buy.Text != "";
    }

    void Buy()
    {
        buy.Button.TempDisable();
        NetworkSession.Instant.On_rq_purchase_item(chosen!.ShopSerial, chosen.ShopIndex);
    }
}
