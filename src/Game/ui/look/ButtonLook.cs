namespace Felthaven.Game.Ui.Look;

public enum ButtonKind
{
    Secondary,

    /// <summary>The next thing to do; meant for one button on each screen.</summary>
    Primary,
    Danger,

    /// <summary>A secondary button on a pop-up.</summary>
    OnChalk,

    /// <summary>
    /// On a pop-up, leads to something that can't be undone. The question that follows has a <see cref="Danger"/> button.
    /// </summary>
    DangerOnChalk,

    /// <summary>For collecting rewards that are waiting.</summary>
    Collect,

    /// <summary>Like <see cref="Primary"/>, for a reward that is due today.</summary>
    Today,
}

public enum ButtonSize
{
    Large,
    Medium,
    Small,
}

/// <summary>How a button's plane looks in each state, and how it moves between them.</summary>
public sealed class ButtonLook
{
    static readonly (int Height, float Letters, float Radius, float Depth)[] sizes =
    [
        (64, 24, Corner.Large, Ui.Look.Depth.L),
        (52, 19, Corner.Medium, Ui.Look.Depth.M),
        (40, 16, Corner.Small, Ui.Look.Depth.S),
    ];

    static readonly (Colour Face, Colour Side, float Edge, Colour Text)[] kinds =
    [
        (Palette.Ink3, Palette.InkSide, 0.28f, Palette.Chalk),
        (Palette.One, Palette.OneSide, 0.9f, Palette.OneText),
        (Palette.Red, Palette.RedSide, 0.5f, Palette.RedText),
        (Palette.ChalkControl, 0xADA48F, 0.9f, Palette.Ink0),
        (Palette.ChalkControl, 0xADA48F, 0.9f, Palette.RedOnChalk),
        (Palette.EightBall, 0x064A35, 0.5f, Palette.Chalk),
        (0xFF7B1C, 0xB8500A, 0.7f, Palette.OneText),
    ];

    static readonly ButtonLook[] all =
        [.. from kind in kinds from size in sizes select new ButtonLook(kind, size)];

    readonly PlaneStyle still;
    readonly PlaneStyle pressed;
    readonly PlaneStyle disabled;

    ButtonLook((Colour Face, Colour Side, float Edge, Colour Text) kind, (int Height, float Letters, float Radius, float Depth) size)
        : this(Planes.Button(kind.Face, kind.Side, kind.Edge, size.Radius, size.Depth))
    {
        Height = size.Height;
        Text = new TextStyle(size.Letters, Weight.Bold, kind.Text);
        DisabledText = new TextStyle(size.Letters, Weight.SemiBold, Palette.DisabledText);
    }

    public ButtonLook(PlaneStyle plane)
    {
        still = plane;
        pressed = Planes.Pressed(plane);
        disabled = Planes.Disabled(plane);
    }

    public int Height { get; }

    public TextStyle Text { get; } = TextStyles.Money;

    public TextStyle DisabledText { get; } = TextStyles.Money;

    public static ButtonLook Of(ButtonKind kind, ButtonSize size) => all[(int)kind * sizes.Length + (int)size];

    /// <summary>How far the centre of the face lies above the centre of the whole button.</summary>
    public float FaceRise(float sunk, bool usable) => still.Depth / 2f - (usable ? sunk * (still.Depth - 1f) : 0f);

    /// <summary>Draws a button whose face sinks as it is pressed, until only 1 unit of the side below it can be seen.</summary>
    public void Paint(Canvas canvas, Rect area, float sunk, bool usable, Colour tint)
    {
        if (!usable)
        {
            // A disabled button has no depth, so it is drawn where the face of a usable one would be.
            canvas.Plane(disabled, area with { Y = area.Y + still.Depth, Height = area.Height - still.Depth }, tint);
            return;
        }

        float way = still.Depth - 1f;
        Rect lowered = area with { Height = area.Height - sunk * way };
        if (sunk < 1f) canvas.Plane(still, lowered, tint);
        if (sunk <= 0f) return;
        float side = (1f - sunk) * way;
        canvas.Plane(pressed, lowered with { Y = lowered.Y + side, Height = lowered.Height - side }, tint.Faded(sunk));
    }
}
