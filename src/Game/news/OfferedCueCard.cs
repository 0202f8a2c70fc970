using Felthaven.Game.Shop.Menus;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.News;

/// <summary>A cue that can be had, and what it costs; of one on trial, for how long it is lent.</summary>
sealed class OfferedCueCard : CueCard
{
    const int Left = 16, Icon = 30;

    /// <param name="trial">None for a cue that is sold.</param>
    public OfferedCueCard(CueData cue, ShopProductsData? trial, float clothHeight, float scale) : base(clothHeight, scale)
    {
        Set(cue);
        if (trial != null) Tell("icon_watch", RemainingTime.Length(trial.serverRemainPeriodTime));
        else if (new[] { ESHOP_SHOP_GROUP.NORMAL, ESHOP_SHOP_GROUP.CRYSTAL }.SelectMany(ShopProducts.Instant.GetDataList).FirstOrDefault(product => IsFor(cue, product.data)) is { } sold)
            Tell(SpriteNames.ShopPaymentTypeSprite(sold.data), ProductCard.PriceOf(sold));

        void Tell(string sign, string text)
        {
            HasFoot = true;
            Children =
            [
                new Sprite(sign, Icon, Icon) { At = Sheet.Place(Left + Icon / 2, clothHeight - 26f) },
                new Label(text, Letters.Item) { Pivot = Pivot.Left, At = Sheet.Place(Left + Icon + 8, clothHeight - 26f) },
            ];
        }
    }

    static bool IsFor(CueData cue, BS_SHOPTABLE row) =>
        row is { shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentCost: > 0 } && row.shop_CueIndex == cue.Index && row.shop_Param_1 == cue.Grade;
}
