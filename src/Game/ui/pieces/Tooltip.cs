/*
 * Fits a tooltip to its label unless a width is set, and draws its plane with the tip at the
 * bottom centre.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>A short text on a light plane that points down at what it explains.</summary>
public sealed class Tooltip : Widget
{
    const int Sides = 24;

    int? width;

    public Tooltip(string text = "")
    {
        base.Height = 44;
        Children = [Label = new Label(text, TextStyles.Label.OnChalk())];
    }

    public Label Label { get; }

    public override int Width
    {
        // A label 100 wide gives 148; a width once set no longer follows the text.
        get => width ?? Label.Width + 2 * Sides;
        set => base.Width = (width = value).Value;
    }

    protected override void OnLayout() => Label.At = Area.Centre;

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(Planes.Tooltip, area, Colour);
        // Overlaps the plane by one unit, so that no gap shows.
        canvas.Sprite("tip", new Rect(area.Centre.X - 9f, area.Bottom - 9f, 18f, 10f), Palette.Chalk.Faded(Colour.Alpha));
    }
}
