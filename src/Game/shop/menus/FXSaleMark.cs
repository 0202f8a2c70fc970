namespace Felthaven.Game.Shop.Menus;

/// <summary>The red ball on a card that costs less than usual.</summary>
sealed class FXSaleMark : Widget
{
    const int Side = 76;

    readonly Sprite ball = new("ball_red", Side, Side);
    readonly Label label = new("", new TextStyle(19, Weight.Bold, Palette.RedText));

    public FXSaleMark()
    {
        Size = (Side, Side);
        Children = [ball, label];
    }

    /// <summary>By how much; it only shows above 0.</summary>
    public int Percent
    {
        set
        {
            On = value > 0;
            label.Text = $"−{value}%";
        }
    }

    /// <summary>Of what is sold for real money, the table knows the former price in dollars only. Where the store takes others, this stands for it.</summary>
    public void Show(BS_SHOPTABLE row, string price) =>
        Percent = row.shop_DiscountRate == 0 || price.Contains('$') ? 0 : 100 - (int)MathF.Round(100f * row.shop_PaymentCost / row.shop_DiscountRate);

    protected override void Paint(Canvas canvas) { }
}
