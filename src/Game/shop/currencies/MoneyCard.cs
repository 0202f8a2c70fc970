namespace Felthaven.Game.Shop.Currencies;

/// <summary>Sells an amount of diamonds or gold: shows the amount, the bonus and the price.</summary>
sealed class MoneyCard : Widget
{
    readonly BS_SHOPTABLE row;
    readonly CoinPurchaseAnimation coin;

    public MoneyCard(Colour cloth, BS_SHOPTABLE row, string picture)
    {
        this.row = row;
        Name = $"Money {row.index}";
        Size = (245, 244);
        bool isGold = row.shop_GoldValue > 0;
        long amount = (isGold ? row.shop_GoldValue : row.shop_GemValue) - row.shop_AdditionalValue;
        Children =
        [
            new ClothPlane(cloth, 245, 244),
            new Sprite(picture, 104, 104) { At = new(0f, 62f) },
            new Label(AmountText.ConvertNumberText(amount, isConvert: false), TextStyles.SmallCard) { At = new(0f, -8f) },
            new Label(BonusOf(row), TextStyles.Label) { Name = "Bonus", At = new(0f, -36f) },
            Price = new MenuButton { Name = $"Buy {row.index}", Width = 205, At = new(0f, -82f) },
            new SceneObject("Bought")
            {
                Position = new(0f, -14f, 0f),
                Children = [coin = new CoinPurchaseAnimation(isGold ? "gold_single" : "diamond_single", 170)],
            },
        ];
    }

    public MenuButton Price { get; }

    public bool Sells(int shopIndex) => row.index == shopIndex;

    /// <summary>Called when the player has just bought this amount.</summary>
    public void Celebrate() => coin.Play();

    public void ShowPrice() => Price.Text = ShopProducts.Instant.ConvertInAppItemPrice(row);

    protected override void Paint(Canvas canvas) { }

    /// <summary>Text for the additional money, and for crystals if there are any. No row has crystals alone.</summary>
    static string BonusOf(BS_SHOPTABLE row)
    {
        if (row.shop_AdditionalValue <= 0) return "";
        string bonus = "+" + AmountText.ConvertNumberText(row.shop_AdditionalValue, isConvert: false);
        return row.shop_CrystalValue > 0 ? $"{bonus}  ·  +{row.shop_CrystalValue} {Texts.Get(Say.CrystalsAsMoney)}" : bonus;
    }
}
