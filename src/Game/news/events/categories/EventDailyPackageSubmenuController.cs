/*
 * Shows one card whose button either buys the pack or asks for today's diamonds, depending on the
 * pack's state in CashPurchasePopupModel. InitData chooses the product, Press sends the request,
 * and the answers come back as messages that redraw the card or announce the purchase.
 */
using Felthaven.Game.Shop.Currencies;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.News.Events.Categories;

/// <summary>Sells the pack that brings diamonds each day, and once it is bought, gives out today's part.</summary>
sealed partial class EventDailyPackageSubmenuController : Controller
{
    /// <summary>
    /// DailyDiamonds goes out with the request for today's part; the other two are compared with
    /// the first item type in the answer to a purchase.
    /// </summary>
    const int DailyDiamonds = 5, Money = 0, Diamonds = 4;

    readonly DailyPackCard card = new(
        Palette.NineBall, Say.DailyDiamonds, [Say.Form.DiamondsAtOnce, Say.Form.DiamondsADayForDays, Say.Form.DiamondsInTotal]);

    public EventDailyPackageSubmenuController()
    {
        On = false;
        card.Price.Clicked = Press;
        card.Object.Scale = new Vector3(0.92f, 0.92f, 1f);
        Children = [card];
    }

    static CashPurchasePopupModel Data => CashPurchasePopupModel.Instant;

    protected override void InitData()
    {
        // Of several packs the one with the lowest tab order is sold. MinBy gives null when there
        // is none, and the card is then hidden, which Press relies on when it reads the product.
        card.Product = ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.NORMAL)
            .Where(static product => product.data.shop_Type == ESHOP_SHOP_TYPE.GEM && DailyPackCard.IsPack(product.data))
            .MinBy(static product => product.data.shop_TabOrder);
        card.On = card.Product != null;
        card.Show(Data.Pack);
    }

    /// <summary>Called when a pack was bought or a new day has begun.</summary>
    [Hears] void OnDays(rs_check_attendance message) => card.Show(Data.Pack);

    [Hears(nameof(ReferenceManager.DailyCash))]
    void OnDailyPart(rs_register_attendance message)
    {
        // Only result 0 counts as received. The pack must be changed before the card is drawn from
        // it.
        if (message.result == 0) Data.TakeToday();
        card.Show(Data.Pack);
    }

    [Hears(nameof(ReferenceManager.PurchaseItemData))]
    void OnPurchaseSuccess(rs_purchase_item message)
    {
        // Answers for other products pass here too. Without a product the index is null, which
        // equals no number, so the method returns; an empty list of types doesn't match the
        // pattern either.
        if (!IsActive || message.shopIndex != card.Product?.data.index || message.purchaseItemType is not [Money or Diamonds, ..]) return;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThankYouYourPurchaseIsComplete));
        ObtainCashFullPopupModel.Instant.CashAmount = (int)message.purchaseItemAmount[0];
        ReferenceManager.ShowObtainCashFXPopup(Texts.Get(Say.YouBoughtDiamonds));
    }

    void Press()
    {
        // Comes before the request, so that a quick second press doesn't send another one.
        card.Price.Button.TempDisable();
        if (Data.Pack.ReadyToReceive == 0) NetworkSession.Instant.On_rq_register_attendance(DailyDiamonds);
        else NetworkSession.Instant.On_rq_purchase_item(0, card.Product!.data.index);
    }
}
