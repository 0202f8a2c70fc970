namespace Felthaven.Game.Cues;

/// <summary>Power, aim, spin and time of a cue as bars. What the player's characters add follows in green.</summary>
sealed class CueStatBars : Widget
{
    const float FillTime = 0.4f;

    static readonly string[] names = [Say.Power, Say.Aim, Say.Spin, Say.Time];
    static readonly Colour goodOnChalk = 0x0B7453;
    static readonly PlaneStyle darkFill = Planes.RailFill with { Face = Palette.Ink2 };

    readonly Label[] values = new Label[names.Length];
    readonly Label[] extras = new Label[names.Length];
    readonly (int Own, int Whole)[] lengths = new (int, int)[names.Length];
    readonly int nameRoom, rail, railHeight;
    readonly bool isSmall;
    readonly PlaneStyle track, fill;
    readonly Colour more;
    float way;

    /// <param name="width">With names and values.</param>
    /// <param name="rowHeight">From one bar to the next.</param>
    /// <param name="isOnChalk">Whether the bars lie on a light background.</param>
    /// <param name="isSmall">For a card: thin, full at once, and without what characters add.</param>
    public CueStatBars(int width, int rowHeight, bool isOnChalk = false, bool isSmall = false)
    {
        this.isSmall = isSmall;
        (nameRoom, int valueRoom, railHeight) = isSmall ? (74, 44, 8) : (76, 106, 12);
        (track, fill, more) = isOnChalk ? (Planes.RailOnChalk, darkFill, Palette.Good) : (Planes.Rail, Planes.RailFill, Palette.GoodLight);
        TextStyle name = isOnChalk ? TextStyles.Name with { Colour = Palette.QuietOnChalk } : TextStyles.Detail;
        TextStyle value = isOnChalk ? TextStyles.Rank.OnChalk() with { EvenDigits = true } : isSmall ? TextStyles.Value : TextStyles.Number;
        Size = (width, rowHeight * names.Length);
        rail = width - nameRoom - valueRoom;
        for (int i = 0; i < names.Length; i++)
        {
            float y = RowAt(i);
            Children =
            [
                new Label("", name)
                {
                    Key = names[i],
                    Pivot = Pivot.Left,
                    At = new(-width / 2f, y),
                    Sizing = TextSizing.Shrink,
                    Size = (nameRoom - 8, 24),
                },
                values[i] = new Label("", value)
                {
                    Pivot = isSmall ? Pivot.Right : Pivot.Left,
                    At = new(width / 2f - (isSmall ? 0 : valueRoom - 16), y),
                },
                extras[i] = new Label("", value with { Colour = isOnChalk ? goodOnChalk : more })
                {
                    Pivot = Pivot.Left,
                    At = new(width / 2f - 44, y),
                },
            ];
        }
    }

    /// <summary>Key of the text that names the stat.</summary>
    public static string NameOf(CueStat stat) => names[(int)stat];

    /// <summary>Shows new values. Except for small ones, the bars fill up to them from 0.</summary>
    /// <param name="own">The cue's stats.</param>
    /// <param name="added">What characters add to them.</param>
    public void Set(int[] own, int[] added)
    {
        way = isSmall ? 1f : 0f;
        for (int i = 0; i < names.Length; i++)
        {
            values[i].Text = $"{own[i]}";
            extras[i].Text = $"+{added[i]}";
            extras[i].On = added[i] != 0;
            lengths[i] = (LengthOf(own[i]), LengthOf(own[i] + added[i]));
        }
    }

    protected override void OnMotion()
    {
        if (way < 1f) way = MathF.Min(1f, way + Clock.RealDelta / FillTime);
    }

    protected override void Paint(Canvas canvas)
    {
        float share = Curve.EaseOut.At(way);
        for (int i = 0; i < names.Length; i++)
        {
            Rect whole = new(-Width / 2f + nameRoom, RowAt(i) - railHeight / 2f, rail, railHeight);
            canvas.Plane(track, whole, Colour);
            canvas.Plane(Planes.White, whole with { Width = lengths[i].Whole * share }, more);
            canvas.Plane(fill, whole with { Width = lengths[i].Own * share }, Colour);
        }
    }

    int LengthOf(int stat) => rail * Math.Min(stat, CueModel.MaxStat) / CueModel.MaxStat;

    float RowAt(int row) => Height / (float)names.Length * (1.5f - row);
}
