using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.Shop;

/// <summary>Sales, purchases and boxes.</summary>
sealed partial class ShopAnswers : Answers
{
    static ChestModel Chests => ChestModel.Instant;

    /// <summary>Called after each login.</summary>
    [Hears] void SignedIn(rs_pvp_rejoinable_match message) => NetworkSession.Instant.On_rq_item_sale_data();

    [Hears] void Sales(rs_item_sale_data_list message) => ShopProducts.Instant.SetItemSaleData(message);

    [Hears]
    void SalesEnd(rs_item_sale_data_list_end message)
    {
        ShopProducts.Instant.SetItemSaleDataEnd();
        EventPurchaseFullPopupModel.Instant.UpdateDailyDealData();
        ReferenceManager.ReceivedSalesItemData();
        GoodsSaleManager.Instant.SalesComplete();
    }

    /// <summary>Asks for the list of sales again, since the purchase may have been the last one allowed.</summary>
    [Hears]
    void Purchase(rs_purchase_item message)
    {
        NetworkSession.Instant.On_rq_item_sale_data();
        ReferenceManager.ReceivedPurchaseItemData(message);
    }

    /// <summary>
    /// Asks for the list of sales again if it still offers a cue that the player has got elsewhere, as by mail. The shop neither sells nor
    /// lends such a cue any more.
    /// </summary>
    [Hears]
    void NewCue(rs_cue_create message)
    {
        const int ForGood = 0;
        if (message.destroyType == ForGood && ShopProducts.Instant.OffersCue(message.cueIndex))
            NetworkSession.Instant.On_rq_item_sale_data();
    }

    [Hears] void Coupon(rs_use_coupon message) => ReferenceManager.CouponResultData(message);

    [Hears]
    void LoadBoxes(rs_box_load message)
    {
        Chests.ReceivedBoxLoadProtocol(message);
        GoodsSaleManager.Instant.Refresh();
    }

    [Hears] void NewBox(rs_box_create message) => Chests.ReceivedBoxCreateProtocol(message);

    [Hears]
    void UpdateBox(rs_box_update message)
    {
        Chests.ReceivedBoxUpdateProtocol(message);
        GoodsSaleManager.Instant.Refresh();
    }

    [Hears] void OpenBox(rs_open_box message) => Chests.ReceivedOpenBoxProtocol(message);

    [Hears] void Packages(rs_login_event_data message) => EventPurchaseFullPopupModel.Instant.Set(message);
}
