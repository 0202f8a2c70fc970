using Felthaven.Game.Shop.Currencies;

namespace Felthaven.Game.Shop.Events;

/// <summary>One of the deals of the day. Whoever has to wait sees its price lie flat.</summary>
sealed class DealCard : Widget
{
    const int Wide = 466, High = 368;

    readonly DailyDealData deal;
    readonly MenuButton buy = new("", ButtonKind.Primary, ButtonSize.Large) { Width = 208, At = new(105f, -126f) };

    public DealCard(DailyDealData deal)
    {
        this.deal = deal;
        Size = (Wide, High);
        BS_SHOPTABLE row = deal.shopData!.data;
        bool isGold = row.shop_GoldValue > 0;
        buy.Name = $"Buy {row.index}";
        buy.Text = ShopProducts.Instant.ConvertInAppItemPrice(row);
        buy.Clicked = Buy;
        Children =
        [
            new ClothPlane(isGold ? Palette.Missions : Palette.NineBall, Wide, High),
            .. new Vector2[] { new(0f, 104f), new(-48f, 38f), new(48f, 38f) }.Select(place => new Sprite(isGold ? "gold_single" : "diamond_single", 88, 88) { At = place }),
            new Label(AmountText.ConvertNumberText((long)(isGold ? row.shop_GoldValue : row.shop_GemValue), isConvert: false), Letters.Title) { At = new(0f, -54f) },
            new FormerPrice { Text = row.shop_DiscountRate > 0 ? AmountText.DollarPrice(row.shop_DiscountRate) : "", At = new(-172f, -126f) },
            buy,
        ];
    }

    protected override void OnFrame() => buy.Kind = deal.isItemReady ? ButtonKind.Primary : ButtonKind.Secondary;

    protected override void Paint(Canvas canvas) { }

    void Buy()
    {
        if (deal.isItemReady) deal.shopData!.SendPurchasePacket();
        else PopupManager.Instant.AddToastMsg(null, Texts.Get("22000405"));
    }
}
