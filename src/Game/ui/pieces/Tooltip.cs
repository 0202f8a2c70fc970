using Felthaven.Game.Ui.Look;

namespace Felthaven.Game.Ui.Pieces;

/// <summary>A few words of chalk that point down at what they explain.</summary>
public sealed class Tooltip : Widget
{
    const int Sides = 24;

    static readonly ushort[] triangle = [0, 1, 2];

    readonly Vector2[] tip = new Vector2[3];
    int? width;

    public Tooltip(string text = "")
    {
        base.Height = 44;
        Children = [Label = new Label(text, Letters.Label.OnChalk())];
    }

    public Label Label { get; }

    public override int Width
    {
        get => width ?? Label.Width + 2 * Sides;
        set => base.Width = (width = value).Value;
    }

    protected override void OnLayout() => Label.At = Area.Centre;

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(Planes.Tooltip, area, Colour);
        (tip[0], tip[1], tip[2]) = (new Vector2(area.Centre.X - 9f, area.Bottom + 1f), new Vector2(area.Centre.X, area.Bottom - 9f), new Vector2(area.Centre.X + 9f, area.Bottom + 1f));
        canvas.Mesh(null, tip, default, triangle, Palette.Chalk.Faded(Colour.Alpha));
    }
}
