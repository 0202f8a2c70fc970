namespace Felthaven.Game.Shop.Menus;

/// <summary>A red ball with the discount, on the card of something that costs less than usual.</summary>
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

    /// <summary>The discount; at 0 the ball is hidden.</summary>
    public int Percent
    {
        set
        {
            On = value > 0;
            label.Text = $"−{value}%";
        }
    }

    /// <summary>
    /// Shows a discount only if the price isn't in dollars: otherwise the former price, which the table has in dollars, is shown instead.
    /// </summary>
    public void Show(BS_SHOPTABLE row, string price) =>
        Percent = row.shop_DiscountRate == 0 || price.Contains('$')
            ? 0
            : 100 - (int)MathF.Round(100f * row.shop_PaymentCost / row.shop_DiscountRate);

    protected override void Paint(Canvas canvas) { }
}
