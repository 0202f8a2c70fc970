/*
 * Draws a line over its label, as wide as the text plus 4 on either side, so a text 50 wide gets a
 * line of 58. An empty text gets no line.
 */
namespace Felthaven.Game.Shop.Currencies;

/// <summary>The price before a discount, struck through.</summary>
sealed class FormerPrice : Widget
{
    const float Overhang = 4f;

    readonly Label label = new("", TextStyles.Name);

    public FormerPrice()
    {
        Size = (64, 24);
        Children = [label];
    }

    public string Text
    {
        set => label.Text = value;
    }

    protected override void Paint(Canvas canvas)
    {
        if (label.Text != "")
            canvas.Plane(
                Planes.White, Rect.Centred(Area.Centre, label.Writing.Width + 2f * Overhang, 2f), Palette.Chalk.Faded(Colour.Alpha));
    }
}
