/*
 * Draws four values of a cue as numbers and bars. Show has to be called to fill the texts and
 * shares, which Paint then uses; before that the bars are empty.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>Power, aim, spin and time of a cue on sale.</summary>
sealed class CueValueBars : Widget
{
    const float RowHeight = 36f, NameRoom = 74f, ValueRoom = 44f, RailHeight = 8f;

    static readonly string[] names = [Say.Power, Say.Aim, Say.Spin, Say.Time];

    readonly Label[] values = new Label[names.Length];
    /// <summary>
    /// Each from the stat divided by CueModel.MaxStat, in the order of the names.
    /// </summary>
    readonly float[] shares = new float[names.Length];

    public CueValueBars(int width)
    {
        Size = (width, (int)RowHeight * names.Length);
        for (int i = 0; i < names.Length; i++)
        {
            Children =
            [
                new Label("", Letters.Detail) { Key = names[i], Pivot = Pivot.Left, At = new(-width / 2f, RowAt(i)), Sizing = TextSizing.Shrink, Size = ((int)NameRoom - 8, 24) },
                values[i] = new Label("", Letters.Value) { Pivot = Pivot.Right, At = new(width / 2f, RowAt(i)) },
            ];
        }
    }

    public void Show(CueData cue)
    {
        // Needs at least four entries, in the same order as the names.
        int[] stats = cue.Stats;
        for (int i = 0; i < names.Length; i++)
        {
            values[i].Text = $"{stats[i]}";
            // A stat above the maximum fills the rail and no more, while its label keeps the full
            // number. The cast keeps the fraction.
            shares[i] = Math.Min(stats[i], CueModel.MaxStat) / (float)CueModel.MaxStat;
        }
    }

    protected override void Paint(Canvas canvas)
    {
        for (int i = 0; i < names.Length; i++)
        {
            // The rail lies between the name and the number: a width of 248 leaves 248 - 74 - 44 =
            // 130 for it.
            Rect whole = new(-Width / 2f + NameRoom, RowAt(i) - RailHeight / 2f, Width - NameRoom - ValueRoom, RailHeight);
            canvas.Plane(Planes.Rail, whole, Colour);
            canvas.Plane(Planes.RailFill, whole with { Width = whole.Width * shares[i] }, Colour);
        }
    }

    /// <summary>
    /// Centres four rows around the middle, at 54, 18, -18 and -54.
    /// </summary>
    static float RowAt(int row) => RowHeight * (1.5f - row);
}
