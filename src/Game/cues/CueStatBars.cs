namespace Felthaven.Game.Cues;

/// <summary>Power, aim, spin and time of a cue as bars. What the player's characters add comes behind, in green.</summary>
sealed class CueStatBars : Widget
{
    const int NameRoom = 76, ValueRoom = 106;
    const float RailHeight = 12f, FillTime = 0.4f;

    static readonly string[] names = [Say.Power, Say.Aim, Say.Spin, Say.Time];
    static readonly Colour goodOnChalk = 0x0B7453;
    static readonly PlaneStyle darkFill = Planes.RailFill with { Face = Palette.Ink2 };

    readonly Label[] values = new Label[names.Length];
    readonly Label[] extras = new Label[names.Length];
    readonly (int Own, int Whole)[] lengths = new (int, int)[names.Length];
    readonly int rail;
    readonly PlaneStyle track, fill;
    readonly Colour more;
    float way;

    public CueStatBars(int width, int rowHeight, bool isOnChalk = false)
    {
        (track, fill, more) = isOnChalk ? (Planes.RailOnChalk, darkFill, Palette.Good) : (Planes.Rail, Planes.RailFill, Palette.GoodLight);
        TextStyle name = isOnChalk ? Letters.Name with { Colour = Palette.QuietOnChalk } : Letters.Detail;
        TextStyle value = isOnChalk ? Letters.Rank.OnChalk() with { EvenDigits = true } : Letters.Number;
        Size = (width, rowHeight * names.Length);
        rail = width - NameRoom - ValueRoom;
        for (int i = 0; i < names.Length; i++)
        {
            float y = RowAt(i);
            Children =
            [
                new Label("", name) { Key = names[i], Pivot = Pivot.Left, At = new(-width / 2f, y), Sizing = TextSizing.Shrink, Size = (NameRoom - 8, 24) },
                values[i] = new Label("", value) { Pivot = Pivot.Left, At = new(width / 2f - ValueRoom + 16, y) },
                extras[i] = new Label("", value with { Colour = isOnChalk ? goodOnChalk : more }) { Pivot = Pivot.Left, At = new(width / 2f - 44, y) },
            ];
        }
    }

    /// <summary>The key of its text.</summary>
    public static string NameOf(CueStat stat) => names[(int)stat];

    /// <summary>The bars fill anew.</summary>
    /// <param name="own">What the cue is worth.</param>
    /// <param name="added">What comes on top.</param>
    public void Set(int[] own, int[] added)
    {
        way = 0f;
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
            Rect whole = new(-Width / 2f + NameRoom, RowAt(i) - RailHeight / 2f, rail, RailHeight);
            canvas.Plane(track, whole, Colour);
            canvas.Plane(Planes.White, whole with { Width = lengths[i].Whole * share }, more);
            canvas.Plane(fill, whole with { Width = lengths[i].Own * share }, Colour);
        }
    }

    int LengthOf(int stat) => rail * Math.Min(stat, CueModel.MaxStat) / CueModel.MaxStat;

    float RowAt(int row) => Height / (float)names.Length * (1.5f - row);
}
