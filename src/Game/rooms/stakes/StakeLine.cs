/*
 * Holds a caption, an amount and a coin sprite as one row, which its owner places and colours anew
 * through Show.
 */
namespace Felthaven.Game.Rooms.Stakes;

/// <summary>What something costs: its name at the left, the coins at the right.</summary>
sealed class StakeLine : Component
{
    readonly Label name;
    readonly Label amount;
    readonly Sprite coin = new("gold_single", 22, 22);

    public StakeLine(string key, long coins) => Children =
    [
        name = new Label("", TextStyles.Detail) { Key = key, Pivot = Pivot.Left },
        amount = new Label(AmountText.ConvertNumberText(coins, isConvert: false), TextStyles.Number) { Pivot = Pivot.Right },
        coin,
    ];

    /// <summary>
    /// The coin is placed from the amount's width, so longer numbers push it left: at width 270 and
    /// an amount 60 wide, it sits at 57.
    /// </summary>
    public void Show(float y, float width, bool onCloth)
    {
        name.At = new Vector2(-width / 2f, y);
        amount.At = new Vector2(width / 2f, y);
        coin.At = new Vector2(width / 2f - amount.Width - 18f, y);
        name.Colour = onCloth ? 0xDCE5DC : Palette.QuietOnChalk;
        amount.Colour = onCloth ? Palette.Chalk : Palette.Ink0;
    }
}
