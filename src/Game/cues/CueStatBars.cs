namespace Felthaven.Game.Cues;

/// <summary>Power, aim, spin and time of a cue as bars. What its parts add comes behind, in green.</summary>
public sealed class CueStatBars : Widget
{
    const int NameRoom = 76, ValueRoom = 106;
    const float RailHeight = 12f;

    static readonly string[] names = ["11500200", "11500201", "11500202", "11500203"];

    readonly Label[] values = new Label[names.Length];
    readonly Label[] extras = new Label[names.Length];
    readonly (int Own, int Whole)[] lengths = new (int, int)[names.Length];
    readonly int rail;

    public CueStatBars(int width, int rowHeight)
    {
        Size = (width, rowHeight * names.Length);
        rail = width - NameRoom - ValueRoom;
        for (int i = 0; i < names.Length; i++)
        {
            float y = RowAt(i);
            Children =
            [
                new Label("", Letters.Detail) { Key = names[i], Pivot = Pivot.Left, At = new(-width / 2f, y) },
                values[i] = new Label("", Letters.Number) { Pivot = Pivot.Left, At = new(width / 2f - ValueRoom + 16, y) },
                extras[i] = new Label("", Letters.Value with { Colour = Palette.GoodLight }) { Pivot = Pivot.Left, At = new(width / 2f - 44, y) },
            ];
        }
    }

    /// <param name="own">What the cue's level gives.</param>
    /// <param name="added">What comes on top.</param>
    public void Set(int[] own, int[] added)
    {
        for (int i = 0; i < names.Length; i++)
        {
            values[i].Text = $"{own[i]}";
            extras[i].Text = $"+{added[i]}";
            extras[i].On = added[i] != 0;
            lengths[i] = (LengthOf(own[i]), LengthOf(own[i] + added[i]));
        }
    }

    protected override void Paint(Canvas canvas)
    {
        for (int i = 0; i < names.Length; i++)
        {
            Rect whole = new(-Width / 2f + NameRoom, RowAt(i) - RailHeight / 2f, rail, RailHeight);
            canvas.Plane(Planes.Rail, whole, Colour);
            canvas.Plane(Planes.White, whole with { Width = lengths[i].Whole }, Palette.GoodLight);
            canvas.Plane(Planes.RailFill, whole with { Width = lengths[i].Own }, Colour);
        }
    }

    int LengthOf(int stat) => rail * Math.Min(stat, CueModel.MaxStat) / CueModel.MaxStat;

    float RowAt(int row) => Height / (float)names.Length * (1.5f - row);
}
