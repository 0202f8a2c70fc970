using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Sells money of the game for real money: heaps of it, and a pack that brings some each day. Without a store it tells where to find some.</summary>
abstract partial class MoneyShopController : PopupController
{
    const int Columns = 3, MostHeaps = 6;
    const float First = -85f, Step = 261f;

    /// <summary>Seconds after a purchase in which a press still belongs to a double click.</summary>
    const double DoubleClick = 1;

    readonly Colour cloth;
    readonly SceneObject goods, heaps = new("Heaps");
    readonly MoneySources sources;
    readonly DailyPackCard pack;
    MoneyCard[] cards = [];
    ShopProductsData? wanted;
    double boughtAt = double.MinValue;

    protected MoneyShopController(string title, Colour cloth, string packTitle, string[] packTexts)
    {
        this.cloth = cloth;
        pack = new DailyPackCard(cloth, packTitle, packTexts) { At = new(-392f, -32f) };
        pack.Price.Clicked = BuyPack;
        goods = new SceneObject("Goods")
        {
            Children =
            [
                new PopUpPlane(1184, 640) { With = [new HitArea()] },
                new Label("", Letters.Title.OnChalk()) { Key = title, Pivot = Pivot.Left, At = new(-560f, 266f) },
                new IconButton("icon_close") { Name = "Close", At = new(588f, 316f), Clicked = HideView },
                pack, heaps,
            ],
        };
        Window = [goods, sources = NewSources()];
    }

    protected abstract ESHOP_SHOP_TYPE Sold { get; }

    /// <summary>The player's own.</summary>
    protected abstract DailyPack Pack { get; }

    /// <summary>Shown where nothing is sold.</summary>
    protected abstract MoneySources NewSources();

    /// <summary>What the server calls the days of the pack.</summary>
    protected abstract int PackKind { get; }

    /// <summary>The pack comes first.</summary>
    IEnumerable<ShopProductsData> Products => ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.NORMAL)
        .Where(product => product.data.shop_Type == Sold)
        .OrderBy(static product => product.data.shop_TabOrder);

    protected override void InitData()
    {
        ShopProducts.Instant.CheckInAppItemCode();
        wanted = null;
        ShopProductsData[] products = [.. Products];
        ShopProductsData? daily = Array.Find(products, static product => DailyPackCard.IsPack(product.data));
        pack.On = daily != null && PAM.Instant.isEnableMonthlyGoodsAndroid;
        pack.Product = daily;
        heaps.DestroyChildren();
        cards = [.. products.Where(product => product != daily).Take(MostHeaps).Select(NewCard)];
        heaps.Children = [.. cards];
        ShowPrices();
    }

    /// <summary>The store may tell its prices while the player looks at them.</summary>
    protected void ShowPrices()
    {
        if (!IsActive) return;
        // A pack that was bought is still fetched here.
        goods.On = Pack != DailyPack.None || Products.Any(static product => product.saleItemSerial > 0);
        sources.On = !goods.On;
        foreach (MoneyCard card in cards) card.ShowPrice();
        pack.Show(Pack);
    }

    /// <summary>The player has it.</summary>
    protected virtual void Present(rs_purchase_item message) => PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThankYouYourPurchaseIsComplete));

    protected abstract string PictureOf(BS_SHOPTABLE row);

    /// <summary>What each day of the pack brings.</summary>
    protected int DailyPart => Products.FirstOrDefault(static product => DailyPackCard.IsPack(product.data))?.data.shop_Param_1 ?? 0;

    /// <summary>A pack was bought, or a day has begun.</summary>
    [Hears] void OnDays(rs_check_attendance message) => ShowPrices();

    [Hears(nameof(ReferenceManager.PurchaseItemData))]
    void OnPurchase(rs_purchase_item message)
    {
        if (!IsActive || wanted?.data.index != message.shopIndex) return;
        Array.Find(cards, card => card.Sells(message.shopIndex))?.Celebrate();
        wanted = null;
        boughtAt = Clock.Fixed;
        PopupManager.Instant.HideLoadingScreen();
        Present(message);
        ShowPrices();
    }

    MoneyCard NewCard(ShopProductsData product, int place)
    {
        MoneyCard card = new(cloth, product.data, PictureOf(product.data))
        {
            At = new(First + Step * (place % Columns), 98f - 260f * (place / Columns)),
        };
        card.Price.Clicked = () => Buy(product);
        return card;
    }

    void BuyPack()
    {
        if (Pack.ReadyToReceive == 0) NetworkSession.Instant.On_rq_register_attendance(PackKind);
        else Buy(pack.Product);
    }

    void Buy(ShopProductsData? product)
    {
        if (product == null || Clock.Fixed < boughtAt + DoubleClick) return;
        wanted = product;
        product.SendPurchasePacket();
    }
}
