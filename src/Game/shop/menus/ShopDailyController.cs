/*
 * Shows the daily goods and lets the player replace them early by buying a renewal, which is
 * itself a shop product. Fill writes the number of renewals left, the Renew button asks before the
 * purchase, and ShowBought tells that purchase apart from ordinary goods. The renewal product can
 * be missing; the page then has no goods and an empty counter.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Menus;

/// <summary>Goods for PvP coins. They change each day, and at once if the player pays diamonds.</summary>
sealed partial class ShopDailyController : ShopPage
{
    /// <summary>
    /// Index under which the renewal is looked up among the shop's products.
    /// </summary>
    const int Renewal = 110000;

    readonly Label renewals = new("", TextStyles.Detail) { Pivot = Pivot.Right, At = new(416f, -316f) };
    readonly MenuButton renew = new(Say.NewGoods) { Name = "Renew", Icon = "icon_refresh", Width = 176, At = new(520f, -318f) };

    public ShopDailyController() : base(NewList(DailyShopCard.CardHeight + 30), new Grid(308f, DailyShopCard.CardHeight, perLine: 4))
    {
        renew.Clicked = AskToRenew;
        Children =
        [
            new Label("", TextStyles.Detail) { Key = Say.NewGoodsEveryDay, Pivot = Pivot.Left, At = new(-608f, -316f) },
            renewals, renew,
        ];
    }

    protected override IEnumerable<ShopProductsData> Products =>
        RenewalProduct == null ? [] : ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.DAILY).Where(IsOffered);

    static ShopProductsData? RenewalProduct => ShopProducts.Instant.GetData(Renewal);

    static bool IsOffered(ShopProductsData product) => product is
    {
        saleItemSerial: > 0,
        data: { shop_PaymentType: ESHOP_PAYMENT_TYPE.PVPCOIN, shop_Type: ESHOP_SHOP_TYPE.CUE_PIECE or ESHOP_SHOP_TYPE.MATERIAL },
    };

    protected override ProductCard NewCard(ShopProductsData product) => new DailyShopCard(product);

    protected override void Fill()
    {
        base.Fill();
        renewals.Text = RenewalProduct is { } product ? Say.RenewalsLeft(product.remainBuyCount, product.maxBuyCount) : "";
    }

    protected override void Buy(ShopProductsData product)
    {
        if (product.remainBuyCount < 1) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.SoldOutForToday));
        else base.Buy(product);
    }

    protected override void ShowBought(ShopProductsData product)
    {
        // The renewal isn't an item to show as bought, so only other products reach the base
        // method.
        if (product != RenewalProduct) base.ShowBought(product);
    }

    void AskToRenew()
    {
        // A missing product and one with no renewals left both end in this message, so the branch
        // below can rely on a product that exists.
        if (RenewalProduct is not { remainBuyCount: > 0 } product)
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YouCantRenewTheGoodsAgain));
        else if (!Buying.IsNotEnoughMoney(product)) Ask(product, Say.GetNewGoodsNowForDiamonds(ProductCard.PriceOf(product)));
    }
}
