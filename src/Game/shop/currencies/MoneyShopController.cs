using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>
/// Sells diamonds or gold for real money, and a pack that brings some each day. If nothing is on sale, it shows how to earn them.
/// </summary>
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
                new Label("", TextStyles.Title.OnChalk()) { Key = title, Pivot = Pivot.Left, At = new(-560f, 266f) },
                new IconButton("icon_close") { Name = "Close", At = new(588f, 316f), Clicked = HideView },
                pack, heaps,
            ],
        };
        Window = [goods, sources = NewSources()];
    }

    protected abstract ESHOP_SHOP_TYPE Sold { get; }

    /// <summary>The pack that the player has bought, if any.</summary>
    protected abstract DailyPack Pack { get; }

    /// <summary>Creates what is shown when nothing is on sale.</summary>
    protected abstract MoneySources NewSources();

    /// <summary>The server's number for this kind of daily pack.</summary>
    protected abstract int PackKind { get; }

    /// <summary>In the shop's order, with the daily pack first.</summary>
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

    /// <summary>If nothing is on sale, shows how to earn the money instead.</summary>
    [Hears(nameof(ReferenceManager.SalesItemData))]
    protected void ShowPrices()
    {
        if (!IsActive) return;
        // The player collects the daily share of a bought pack here, even if nothing is on sale.
        goods.On = Pack != DailyPack.None || Products.Any(static product => product.saleItemSerial > 0);
        sources.On = !goods.On;
        foreach (MoneyCard card in cards) card.ShowPrice();
        pack.Show(Pack);
    }

    /// <summary>Shows that the purchase is complete.</summary>
    protected virtual void Present(rs_purchase_item message) =>
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThankYouYourPurchaseIsComplete));

    protected abstract string PictureOf(BS_SHOPTABLE row);

    /// <summary>Amount that the daily pack brings each day.</summary>
    protected int DailyPart => Products.FirstOrDefault(static product => DailyPackCard.IsPack(product.data))?.data.shop_Param_1 ?? 0;

    /// <summary>Called, for instance, when a pack was bought or a new day has begun.</summary>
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
