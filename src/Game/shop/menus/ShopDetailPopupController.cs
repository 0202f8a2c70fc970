namespace Felthaven.Game.Shop.Menus;

/// <summary>The way into the shop, with cards for a free chest, the cues, and offers for a limited time.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ShopDetailPopup")]
sealed partial class ShopDetailPopupController : PopupController
{
    const float Step = 280f, Around = 56f, High = 584f;

    /// <summary>Darkens the card for offers while there are none; its text stays readable.</summary>
    static readonly Colour unlit = 0x808080;

    readonly ServerCall<Response> opening;
    readonly PopUpPlane plane = new(0, (int)High) { With = [new HitArea()] };
    readonly IconButton close = new("icon_close") { Name = "Close" };
    readonly ModeCard chest, cues, offers;
    readonly Badge chestMark = new() { At = new(112f, 206f) }, cuesMark = new() { At = new(112f, 206f) };

    /// <summary>Seconds until the next free chest, as the card shows them now; -1 if the card has to be refreshed.</summary>
    long shownSeconds;

    /// <summary>Whether the server was asked for the list of sales since the countdown ended.</summary>
    bool isAsked;

    public ShopDetailPopupController()
    {
        opening = new(this)
        {
            Fits = static answer => answer is rs_purchase_item or rs_open_box,
            IfLost = static () => NetworkSession.Instant.On_rq_item_sale_data(),
        };
        chest = Card(Say.FreeChest, Palette.EightBall, "card_chest", OpenChest);
        cues = Card(Say.Cues, Palette.Rare, "card_cues", OpenCues);
        offers = Card(Say.Offers, Palette.Legend, "card_offers", OpenOffers);
        chest.Children = [chestMark];
        cues.Children = [cuesMark];
        close.Clicked = HideView;
        Veil.With = [new TouchListener { WhenClicked = HideView }];
        Window = [plane, new Label("", TextStyles.Title.OnChalk()) { Key = Say.Shop, At = new(0f, 238f) }, close, chest, cues, offers];
    }

    static ShopProductsData? Product => ShopProducts.Instant.GetData(ChestModel.shopFreeChestIndex);

    /// <summary>Offers cost real money, so without a store there will never be any.</summary>
    static bool HasStore => ShopProducts.Instant.GetDataList(BS_DATA.ESHOP_SHOP_GROUP.NORMAL)
        .Any(static product => product is { saleItemSerial: > 0, data.shop_PaymentType: BS_DATA.ESHOP_PAYMENT_TYPE.REALMONEY });

    static ChestUnit? Owned => Product is { } product ? ChestModel.Instant.GetChestUnit(product.data.shop_BoxIndex) : null;

    protected override void InitData()
    {
        UIDefine.isShopFlowPopup = false;
        Refresh();
    }

    protected override void OnFrame()
    {
        if (!IsActive || Product is not { saleItemSerial: > 0 } product) return;
        TimeSpan left = GoodsSaleManager.isShopFreeChest ? TimeSpan.Zero : ServerTime.Parse2TimeSpan(product.remainPeriodTime);
        long seconds = (long)Math.Ceiling(left.TotalSeconds);
        if (seconds == shownSeconds) return;
        bool wasCounting = shownSeconds > 0;
        shownSeconds = seconds;
        ShowChest(seconds);
        if (seconds > 0) isAsked = false;
        else if (wasCounting && !isAsked)
        {
            isAsked = true;
            NetworkSession.Instant.On_rq_item_sale_data();
        }
    }

    [Hears(nameof(ReferenceManager.OpenShopDetailPopup))] void Open() => ShowView();

    [Hears]
    void OnSales(rs_item_sale_data_list_end message) => ShowChange();

    [Hears]
    void OnPurchase(rs_purchase_item message) => ShowChange();

    [Hears]
    void OnBox(rs_box_update message) => ShowChange();

    /// <summary>Opens the chest that the player gets for a video.</summary>
    [Hears]
    void OnNewBox(rs_box_create message)
    {
        if (IsActive && Owned is { } box && box.boxSerial == message.boxSerial) opening.On_rq_open_box(box.boxSerial);
    }

    void ShowChange()
    {
        if (!IsActive) return;
        bool hadOffers = offers.On;
        Refresh();
        // All cards have moved, perhaps another one to where the player is about to press.
        if (offers.On != hadOffers) Pointer.IgnorePresses();
    }

    void Refresh()
    {
        shownSeconds = -1;
        cuesMark.Text = GoodsSaleManager.isTrialCueFree ? "1" : "";
        ShowCheapestCue();
        offers.Button.NormalColour = OfferBanner.IsDue ? Colour.White : unlit;
        offers.On = OfferBanner.IsDue || HasStore;
        Arrange(offers.On ? [chest, cues, offers] : [chest, cues]);
    }

    /// <summary>Shows the lowest price in gold among the cues that the player doesn't have.</summary>
    void ShowCheapestCue()
    {
        ShopProductsData? cheapest = ShopProducts.Instant.GetDataList(BS_DATA.ESHOP_SHOP_GROUP.NORMAL)
            .Where(static product => product.data
                is { shop_Type: BS_DATA.ESHOP_SHOP_TYPE.CUE, shop_PaymentType: BS_DATA.ESHOP_PAYMENT_TYPE.GOLD, shop_PaymentCost: > 0 }
                && !Buying.IsUserCueOwned(product.data, get: false))
            .MinBy(static product => product.CurrentSaleCost);
        cues.Detail.Text = cheapest == null ? "" : Texts.Get(Say.From);
        cues.Price.Text = cheapest == null ? "" : ProductCard.PriceOf(cheapest);
    }

    void Arrange(ModeCard[] cards)
    {
        plane.Width = (int)(cards.Length * Step + Around);
        close.At = new(plane.Width / 2f - 4f, High / 2f - 4f);
        for (int i = 0; i < cards.Length; i++) cards[i].At = new(Step * (i - (cards.Length - 1) / 2f), -35f);
    }

    void ShowChest(long seconds)
    {
        chestMark.Text = seconds > 0 ? "" : $"{Owned?.boxAmount ?? 1}";
        chest.Detail.Text = seconds > 0 ? Say.ReadyIn(ChestModel.CountdownOf(TimeSpan.FromSeconds(seconds))) : Texts.Get(Say.OpenItNow);
    }

    void OpenChest()
    {
        if (!GoodsSaleManager.isShopFreeChest || Product is not { } product) return;
        ChestModel chests = ChestModel.Instant;
        (chests.adBoxSerial, chests.saleItemSerial, chests.shopTableIndex) = Owned is { } box
            ? (box.boxSerial, 0L, 0)
            : (0L, product.saleItemSerial, product.data.index);
        ViewAdsManager.Instant.ShowRewardedAd(RewardZone.ShopChest, opening);
    }

    void OpenCues()
    {
        (UIDefine.isShopDetailFlow, UIDefine.ShopDetailFlow) = (true, UIDefine.ShopDetailFlowType.Shop_Cue);
        Leave(() => MainLobbyController.LeaveFor(ReferenceManager.ShowShopMenu));
    }

    void OpenOffers()
    {
        if (!OfferBanner.IsDue) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThereAreNoSpecialOffersRight));
        else Leave(ReferenceManager.ShowEventPurchasePopup);
    }

    /// <summary>Closes this pop-up to open another menu. It opens again when the player comes back from there.</summary>
    void Leave(Action open)
    {
        HideView();
        UIDefine.isShopFlowPopup = true;
        open();
    }

    static ModeCard Card(string title, Colour cloth, string picture, Action clicked) =>
        new(title, cloth, picture, 256, 430) { Name = picture, Clicked = clicked };
}
