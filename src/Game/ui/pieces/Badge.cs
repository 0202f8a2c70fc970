namespace Felthaven.Game.Ui.Pieces;

/// <summary>A small pill with a number or a word; empty, it doesn't show.</summary>
public sealed class Badge : Widget
{
    public Badge(string text = "")
    {
        base.Height = 24;
        Children = [Label = new Label(text, TextStyles.Badge)];
    }

    public Label Label { get; }

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    public Colour Face { get; init; } = Palette.Red;

    /// <summary>Colour of the ring around the badge; set it to that of the background.</summary>
    public Colour Beneath { get; init; } = Palette.Ink0;

    public float Ring { get; init; } = 2.5f;

    /// <summary>Room beside the text, on both sides together.</summary>
    public int Sides { get; init; } = 14;

    public override int Width
    {
        get => Math.Max(Height, (int)MathF.Round(Label.Writing.Width) + Sides);
        set { }
    }

    /// <summary>The player's level on a portrait.</summary>
    public static Badge Level(int level) => new($"{level}") { Face = Palette.Ink3, Height = 26, Ring = 1.5f, Sides = 8 };

    protected override void OnLayout() => Label.At = Area.Centre;

    protected override void Paint(Canvas canvas)
    {
        if (Text.Length == 0) return;
        canvas.Plane(Planes.White, Area.Grown(Ring), Beneath.Faded(Colour.Alpha));
        canvas.Plane(Planes.White, Area, Face.Faded(Colour.Alpha));
    }
}
