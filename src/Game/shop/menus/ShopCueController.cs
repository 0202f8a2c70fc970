using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Menus;

/// <summary>The cues of one rareness, side by side.</summary>
sealed partial class ShopCueController : ShopPage
{
    public ShopCueController() : base(NewList(), new Grid(308f, CueShopCard.CardHeight))
    {
        Area.Sideways = true;
        // A sale mark looks out above its card.
        Area.At = new(0f, -68f);
        Area.View.Margin = new(32f, 2f);
    }

    /// <summary>What is shown next.</summary>
    public CueRareness Rareness { get; set; } = CueRareness.Normal;

    /// <summary>A cue that can be tried has a single card, which sells it as well.</summary>
    protected override IEnumerable<ShopProductsData> Products
    {
        get
        {
            ShopProductsData[] all = [.. OnSale];
            return all.Where(product => IsTrial(product) || !Array.Exists(all, other => IsTrial(other) && IsSameCue(other, product)));
        }
    }

    /// <summary>First those for game money, then those for crystals; a cue on trial goes when it was tried.</summary>
    IEnumerable<ShopProductsData> OnSale =>
        new[] { ESHOP_SHOP_GROUP.NORMAL, ESHOP_SHOP_GROUP.CRYSTAL }
            .SelectMany(ShopProducts.Instant.GetDataList)
            .Where(product => product.data.shop_Type == ESHOP_SHOP_TYPE.CUE && TableUtil.Find<BS_CUETABLE>(product.data.shop_CueIndex)?.Rareness == (int)Rareness)
            .Where(static product => !IsTrial(product) || (product.remainBuyCount > 0 && !Buying.IsUserCueOwned(product.data, get: false)))
            .OrderByDescending(static product => IsTrial(product) || IsLent(product)).ThenBy(static product => product.data.shop_TabOrder);

    protected override ProductCard NewCard(ShopProductsData product)
    {
        CueShopCard card = new(product);
        if (IsTrial(product) && OnSale.FirstOrDefault(other => !IsTrial(other) && IsSameCue(other, product)) is { } forGood) card.SellToo(forGood, () => Buy(forGood));
        return card;
    }

    static bool IsTrial(ShopProductsData product) => product.data.shop_PaymentCost <= 0;

    /// <summary>The card of the cue that he tries stays where it was when he took it.</summary>
    static bool IsLent(ShopProductsData product) => CueModel.MyCueData.Values.Any(own => !own.Permanent && own.Index == product.data.shop_CueIndex);

    static bool IsSameCue(ShopProductsData one, ShopProductsData other) => one.data.shop_CueIndex == other.data.shop_CueIndex;

    /// <summary>What costs nothing is taken without a question.</summary>
    protected override void Buy(ShopProductsData product)
    {
        if (Buying.IsUserCueOwned(product.data, get: true)) return;
        if (IsTrial(product)) Send(product, product.saleItemSerial);
        else if (!Buying.IsUserLevelGetCueLimited(product.data, get: true)) base.Buy(product);
    }

    protected override void Tell(ShopProductsData product) => ReferenceManager.ReceivedPostCue(product.data.shop_CueIndex, product.data.shop_Param_1);

    [Hears(nameof(ReferenceManager.CueChangeData))]
    void OnCueInUse() => Refresh();
}
