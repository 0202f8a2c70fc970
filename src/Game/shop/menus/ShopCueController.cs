using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop.Menus;

/// <summary>The cues of one rareness, side by side.</summary>
sealed partial class ShopCueController : ShopPage
{
    public ShopCueController() : base(NewList(), new Grid(308f, CueShopCard.CardHeight))
    {
        Area.Sideways = true;
        // The list begins higher than on other pages, since sale marks reach above their cards.
        Area.At = new(0f, -68f);
        Area.View.Margin = new(32f, 2f);
    }

    /// <summary>Set it before the page is shown.</summary>
    public CueRareness Rareness { get; set; } = CueRareness.Normal;

    /// <summary>A cue that can be tried has only one card, which also sells the cue for good.</summary>
    protected override IEnumerable<ShopProductsData> Products
    {
        get
        {
            ShopProductsData[] all = [.. OnSale];
            return all.Where(product => IsTrial(product) || !Array.Exists(all, other => IsTrial(other) && IsSameCue(other, product)));
        }
    }

    /// <summary>Cues to try and cues on loan come first. An offer to try a cue disappears once it was used.</summary>
    IEnumerable<ShopProductsData> OnSale =>
        new[] { ESHOP_SHOP_GROUP.NORMAL, ESHOP_SHOP_GROUP.CRYSTAL }
            .SelectMany(ShopProducts.Instant.GetDataList)
            .Where(product => product.data.shop_Type == ESHOP_SHOP_TYPE.CUE
                && TableUtil.Find<BS_CUETABLE>(product.data.shop_CueIndex)?.Rareness == (int)Rareness)
            .Where(static product => !IsTrial(product) || (product.remainBuyCount > 0 && !Buying.IsUserCueOwned(product.data, get: false)))
            .OrderByDescending(static product => IsTrial(product) || IsLent(product)).ThenBy(static product => product.data.shop_TabOrder);

    protected override ProductCard NewCard(ShopProductsData product)
    {
        CueShopCard card = new(product);
        if (IsTrial(product) && OnSale.FirstOrDefault(other => !IsTrial(other) && IsSameCue(other, product)) is { } forGood)
            card.SellToo(forGood, () => Buy(forGood));
        return card;
    }

    static bool IsTrial(ShopProductsData product) => product.data.shop_PaymentCost <= 0;

    /// <summary>Whether the player has the cue on loan. Its card then stays in front, where the offer to try it was.</summary>
    static bool IsLent(ShopProductsData product) =>
        CueModel.MyCueData.Values.Any(own => !own.Permanent && own.Index == product.data.shop_CueIndex);

    static bool IsSameCue(ShopProductsData one, ShopProductsData other) => one.data.shop_CueIndex == other.data.shop_CueIndex;

    /// <summary>Trying a cue is free, so it needs no confirmation.</summary>
    protected override void Buy(ShopProductsData product)
    {
        if (Buying.IsUserCueOwned(product.data, get: true)) return;
        if (IsTrial(product)) Send(product, product.saleItemSerial);
        else if (!Buying.IsUserLevelGetCueLimited(product.data, get: true)) base.Buy(product);
    }

    protected override void ShowBought(ShopProductsData product) =>
        ReferenceManager.ReceivedPostCue(product.data.shop_CueIndex, product.data.shop_Param_1);
}
