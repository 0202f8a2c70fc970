/*
 * Draws four values of a cue as numbers and as bars with two layers. The constructor makes the
 * labels, Show turns a cue into texts and shares of the rail, and Paint draws from those shares.
 * Until Show is called the numbers are blank and the bars empty.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>Power, aim, spin and time of a cue on sale; dim behind them, how far it can grow.</summary>
sealed class CuePromise : Widget
{
    const float RowHeight = 31f, NameRoom = 74f, ValueRoom = 36f, RailHeight = 8f;

    static readonly string[] names = ["11500200", "11500201", "11500202", "11500203"];

    readonly Label[] values = new Label[names.Length];
    /// <summary>
    /// Parts of CueModel.MaxStat, not of the cue's own maximum, so bars of different cues can be
    /// compared.
    /// </summary>
    readonly (float Now, float Once)[] shares = new (float, float)[names.Length];

    public CuePromise(int width)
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
        // The four arrays are read by the same index as the names, so each needs at least four
        // entries in that order.
        int[] own = cue.CurrBaseStats, parts = cue.CurrExtraStats, most = cue.MaxBaseStats, mostOfParts = cue.MaxExtraStats;
        for (int i = 0; i < names.Length; i++)
        {
            values[i].Text = $"{own[i] + parts[i]}";
            shares[i] = (ShareOf(own[i] + parts[i]), ShareOf(most[i] + mostOfParts[i]));
        }
    }

    protected override void Paint(Canvas canvas)
    {
        for (int i = 0; i < names.Length; i++)
        {
            // Measured from the widget's middle: a width of 248 gives a rail from -50 that is 138
            // long.
            Rect whole = new(-Width / 2f + NameRoom, RowAt(i) - RailHeight / 2f, Width - NameRoom - ValueRoom, RailHeight);
            canvas.Plane(Planes.Rail, whole, Colour);
            // Drawn before the present value, which then covers its part and leaves only the room
            // for growth dim.
            canvas.Plane(Planes.White, whole with { Width = whole.Width * shares[i].Once }, Palette.Ink4.Faded(Colour.Alpha));
            canvas.Plane(Planes.RailFill, whole with { Width = whole.Width * shares[i].Now }, Colour);
        }
    }

    /// <summary>
    /// The cap keeps a bar inside its rail, though the number beside it isn't capped. The cast
    /// avoids a division of whole numbers, which would give only 0 or 1 here.
    /// </summary>
    static float ShareOf(int stat) => Math.Min(stat, CueModel.MaxStat) / (float)CueModel.MaxStat;

    /// <summary>
    /// Centres exactly four rows: 46.5, 15.5, -15.5 and -46.5. Another number of names needs
    /// another middle than 1.5.
    /// </summary>
    static float RowAt(int row) => RowHeight * (1.5f - row);
}
