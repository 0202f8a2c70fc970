namespace Felthaven.Game.Shop.Events;

/// <summary>Packages that are only sold for a time, and on the last page the two deals of the day.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/EventPurchasePopup")]
sealed partial class EventPurchaseFullPopupController : FSPopupController
{
    const int AnyGold = 6, DailyDeals = 3;

    /// <summary>Seconds that the pop-up stays open after a purchase: otherwise a double click would press something in the lobby.</summary>
    const float DoubleClick = 0.7f;

    static readonly Colour cloth = 0x9A2036;

    readonly PageTable table;
    readonly EndTime ends = new();
    readonly MenuButton buy = new("", ButtonKind.Primary, ButtonSize.Large) { Name = "Buy", Width = 248, At = new(404f, -272f) };

    /// <summary>Row of what the current page sells, or of the first of two deals.</summary>
    int sold;

    public EventPurchaseFullPopupController()
    {
        table = new PageTable(cloth) { Chosen = ShowPage };
        buy.Clicked = Buy;
        Window =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground" },
            table, ends, buy,
            new IconButton("icon_close") { Name = "Close", At = new(582f, 306f), Clicked = HideView },
        ];
    }

    static EventPurchaseFullPopupModel Data => EventPurchaseFullPopupModel.Instant;

    /// <summary>The package on the current page; null on the page of the deals.</summary>
    EventPurchasePack? Pack => Data.EventPurchasePacks.ElementAtOrDefault(table.Page);

    protected override void AfterClose()
    {
        // The player has come from the shop's pop-up, which has closed for this one.
        if (UIDefine.isShopFlowPopup) ReferenceManager.ShowShopDetailPopup();
        QueueManager.IterateAfterLoginQueue();
    }

    [Hears(nameof(ReferenceManager.OpenEventPurchasePopup))]
    void Open()
    {
        if (InFocus) return;
        NetworkSession.Instant.On_rq_register_attendance(AnyGold);
        if (!GoodsSaleManager.isEventPackageAvailable)
        {
            QueueManager.IterateAfterLoginQueue();
            return;
        }

        ShopProducts.Instant.CheckInAppItemCode();
        ShowView();
        Fill(Data.CurrEventPageIndex);
    }

    [Hears(nameof(ReferenceManager.PurchaseItemData))]
    void OnPurchaseSuccess(rs_purchase_item message)
    {
        if (!IsActive) return;
        bool isDeal = Data.dealItem.Any(deal => deal.shopData?.data.index == message.shopIndex),
            isPack = !isDeal && Pack?.ShopIndex == message.shopIndex;
        if (!isDeal && !isPack) return;
        PopupManager.Instant.HideLoadingScreen();
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ItsYours));
        if (isDeal)
        {
            NetworkSession.Instant.On_rq_time_event(DailyDeals);
            return;
        }

        Pack!.Purchased = true;
        ShowPage(table.Page);
        CallLater(HideView, DoubleClick);
    }

    /// <summary>Called when offers may have come, ended or been used up.</summary>
    [Hears]
    void OnSales(rs_item_sale_data_list_end message) => Refresh();

    [Hears]
    void OnDeals(rs_time_event message)
    {
        if (message.timeEventType == DailyDeals) Refresh();
    }

    [Hears]
    void OnPackages(rs_login_event_data message) => Refresh();

    void Refresh()
    {
        if (!IsActive) return;
        int former = sold;
        if (GoodsSaleManager.isEventPackageAvailable) Fill(table.Page);
        else HideView();
        // A press that was meant for the former offer must not buy the new one.
        if (sold != former) Pointer.IgnorePresses();
    }

    void Fill(int first)
    {
        List<SceneObject> pages = [.. Data.EventPurchasePacks.Select(static pack => (SceneObject)new PackPage(pack))];
        if (Data.isDealReady) pages.Add(new DealsPage(Data.dealItem));
        table.Fill(pages, first);
        ShowPage(table.Page);
    }

    void ShowPage(int page)
    {
        sold = Pack?.ShopIndex ?? Data.dealItem[0].shopData?.data.index ?? 0;
        buy.On = Pack != null;
        ends.Ends = Pack?.EndsTime ?? Data.dealItem[1].remainTime;
        if (Pack is not { } pack) return;
        string price = TableUtil.Find<BS_SHOPTABLE>(pack.ShopIndex) is { } row ? ShopProducts.Instant.ConvertInAppItemPrice(row) : "";
        buy.Text = pack.Purchased ? Wording.ItemOwned(true) : price;
        buy.Usable = !pack.Purchased && price != "";
    }

    void Buy()
    {
        if (Pack is not { Purchased: false } pack) return;
        buy.Button.TempDisable();
        NetworkSession.Instant.On_rq_purchase_item(pack.ShopSerial, pack.ShopIndex);
    }
}
