/*
 * Shows the daily pack in one of three states: for sale at its price, ready to be collected, or
 * bought with nothing to collect now. The owner sets Product first and then calls Show with the
 * player's own pack, again after each change. The card only sets texts and the button's state; the
 * owner handles the press.
 */
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Shop.Currencies;

/// <summary>
/// Sells a pack that brings something at once and more each day. Once the player has it, the card shows how many days are left.
/// </summary>
sealed class DailyPackCard : Widget
{
    readonly string[] texts;
    readonly Sprite picture = new("", 132, 132) { At = new(0f, 140f) };
    readonly Label atOnce = Line(-24f), eachDay = Line(-54f), total = Line(-84f);
    readonly FormerPrice former = new() { At = new(0f, -142f) };
    readonly FXSaleMark sale = new() { At = new(118f, 204f) };

    /// <param name="cloth">Colour of the card.</param>
    /// <param name="title">Key of the pack's name.</param>
    /// <param name="texts">Three formats: for what comes at once, each day, and in all.</param>
    public DailyPackCard(Colour cloth, string title, string[] texts)
    {
        this.texts = texts;
        Name = "Daily pack";
        Size = (336, 504);
        Children =
        [
            new ClothPlane(cloth, 336, 504),
            picture,
            new Label("", TextStyles.SmallCard) { Key = title, At = new(0f, 28f), Sizing = TextSizing.Shrink, Size = (296, 36) },
            atOnce,
            eachDay,
            total,
            former, sale,
            Price = new MenuButton("", ButtonKind.Primary, ButtonSize.Large) { Name = "Buy daily pack", Width = 288, At = new(0f, -200f) },
        ];
    }

    public MenuButton Price { get; }

    public ShopProductsData? Product { get; set; }

    public static bool IsPack(BS_SHOPTABLE row) => row is { shop_Param_1: > 0, shop_Param_2: > 0 };

    public void Show(DailyPack own)
    {
        if (Product is not { data: { } row }) return;
        // ReadyToReceive decides the state: below 0 the pack is for sale, at 0 today's share can
        // be collected, and above 0 the button only shows the days left.
        bool isGold = row.shop_GoldValue > 0, runs = own.ReadyToReceive >= 0, waits = own.ReadyToReceive == 0;
        int now = isGold ? row.shop_GoldValue : row.shop_GemValue;
        picture.Picture = isGold ? "shop_gold_05" : "Cash_5";
        atOnce.Text = Texts.Format(texts[0], AmountText.ConvertNumberText(now));
        eachDay.Text = Texts.Format(texts[1], AmountText.ConvertNumberText(row.shop_Param_1), row.shop_Param_2);
        string left = Say.DaysLeft(own.DaysRemaining), price = ShopProducts.Instant.ConvertInAppItemPrice(row);
        // The cast keeps the product from overflowing an int. With 100 at once and 10 a day for 30
        // days, the total is 100 + 300 = 400.
        total.Text = waits
            ? left
            : Texts.Format(texts[2], AmountText.ConvertNumberText(now + ((long)row.shop_Param_1 * row.shop_Param_2), isConvert: false));
        sale.Show(row, price);
        // This can only switch the mark off, so it has to follow Show; a pack that runs carries no
        // sale mark.
        sale.On &= !runs;
        // Despite its name, shop_DiscountRate is used here as a price in dollars, with 0 for none.
        // The sale mark takes precedence over it.
        former.Text = runs || sale.On || row.shop_DiscountRate == 0 ? "" : AmountText.DollarPrice(row.shop_DiscountRate);
        Price.Usable = !runs || waits;
        Price.Text = waits ? Texts.Get(Say.CollectTwice) : runs ? left : price;
    }

    protected override void Paint(Canvas canvas) { }

    static Label Line(float y) => new("", TextStyles.Label) { At = new(0f, y), Sizing = TextSizing.Shrink, Size = (304, 24) };
}
