namespace Felthaven.Game.Slots.Prizes;

/// <summary>The picture of a prize, with its amount to the right.</summary>
sealed class PrizeAmount : Component
{
    const float Gap = 7f;

    readonly Sprite picture;
    readonly Label amount;

    /// <param name="side">Of the picture.</param>
    /// <param name="room">For the number.</param>
    public PrizeAmount(TextStyle style, int side, int room)
    {
        picture = new Sprite("", side, side);
        amount = new Label("", style)
        {
            Pivot = Pivot.Left,
            At = new(side / 2f + Gap, 0f),
            Sizing = TextSizing.Shrink,
            Size = (room, side),
        };
        Children = [picture, amount];
    }

    public void Set(string shown, long value)
    {
        picture.Picture = shown;
        amount.Text = AmountText.ConvertNumberText(value);
    }
}
