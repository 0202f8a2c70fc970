namespace Felthaven.Game.Rankings;

/// <summary>A prize that has been won: coin and amount on a pill.</summary>
sealed class PrizeChip : Widget
{
    const int CoinSide = 30;
    const float Sides = 18f, Gap = 8f;

    readonly Sprite coin = new("", CoinSide, CoinSide);
    readonly Label amount = new("", TextStyles.Item with { EvenDigits = true });

    public PrizeChip()
    {
        base.Height = 48;
        Children = [coin, amount];
    }

    public override int Width
    {
        get => (int)(CoinSide + Gap + amount.Writing.Width + 2f * Sides);
        set { }
    }

    /// <summary>Shows a prize, or hides the chip if nothing was won.</summary>
    public void Show(RankPrize? prize)
    {
        On = prize != null;
        if (prize is not { } won) return;
        coin.Picture = RankPrize.SpriteOf(won.Type);
        amount.Text = AmountText.ConvertNumberText(won.Amount, isConvert: false);
    }

    protected override void OnLayout()
    {
        coin.At = new(Area.Left + Sides + CoinSide / 2f, Area.Centre.Y);
        amount.At = new(Area.Right - Sides - amount.Writing.Width / 2f, Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Pill, Area, Colour);
}
