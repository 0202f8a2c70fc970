using Felthaven.Game.Shop.Menus;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.News;

/// <summary>A cue that can be had, and what it costs.</summary>
sealed class OfferedCueCard : CueCard
{
    const int Left = 16, Icon = 30;

    public OfferedCueCard(CueData cue, float clothHeight, float scale) : base(clothHeight, scale)
    {
        Set(cue);
        if (ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.NORMAL).Find(product => IsFor(cue, product.data)) is not { } offer) return;
        HasFoot = true;
        Children =
        [
            new Sprite(SpriteNames.ShopPaymentTypeSprite(offer.data), Icon, Icon) { At = Sheet.Place(Left + Icon / 2, clothHeight - 26f) },
            new Label(ProductCard.PriceOf(offer), Letters.Item) { Pivot = Pivot.Left, At = Sheet.Place(Left + Icon + 8, clothHeight - 26f) },
        ];
    }

    static bool IsFor(CueData cue, BS_SHOPTABLE row) =>
        row is { shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentCost: > 0 } && row.shop_CueIndex == cue.Index && row.shop_Param_1 == cue.Grade;
}
