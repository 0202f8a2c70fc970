/*
 * Draws a cue across a cloth coloured by its rareness, with labels for name, rareness, stars and
 * four stats. Show fills the labels and keeps the image and the number of marks for Paint;
 * OnLayout sets the labels side by side from their current widths.
 */
namespace Felthaven.Game.Profiles;

/// <summary>The cue that a player uses, drawn across a cloth, with its stats.</summary>
sealed class PlayedCue : Widget
{
    const float Round = 24f, Rim = 10f, FootHeight = 84f;

    static readonly LeaningCue leaning = new(angle: 7f, length: 1216f);
    /// <summary>
    /// One cloth per grade, picked in Paint by marks - 1, so marks must lie between 1 and the
    /// number of grades.
    /// </summary>
    static readonly PlaneStyle[] cloths = [.. Palette.Grades.Select(static colour => Planes.Cloth(colour, Round))];

    /// <summary>The chalk around the cloth. It is painted after the cue, so that the cue ends at the round corners.</summary>
    static readonly PlaneStyle rim = new() { Radius = Round + Rim, Edge = new EdgeLine(Rim, new GradientStop(0f, Palette.Chalk)) };

    /// <summary>
    /// This order is that of the columns; names and values are built from it and share its index.
    /// </summary>
    static readonly CueStat[] stats = [CueStat.POWER, CueStat.AIM, CueStat.SPIN, CueStat.TIME];

    readonly Label name = new("", TextStyles.SmallCard) { Pivot = Pivot.Left };
    readonly RarenessSign rareness = new(TextStyles.Label);
    readonly GradeStars stars = new(20, step: 21f);
    readonly Pill starsPlace;
    readonly Label[] names =
    [
        .. stats.Select(static stat =>
            new Label("", TextStyles.Detail) { Key = CueStatBars.NameOf(stat), Pivot = Pivot.Left, Colour = 0xE4DFD3 }),
    ];
    readonly Label[] values = [.. stats.Select(static _ => new Label("", TextStyles.Value) { Pivot = Pivot.Left })];

    Texture? cue;
    /// <summary>
    /// Starts at 1 so that Paint finds a cloth even before Show has run.
    /// </summary>
    int marks = 1;

    public PlayedCue() => Children = [name, rareness, starsPlace = new Pill(stars) { Pivot = Pivot.Right }, .. names, .. values];

    public void Show(CueData shown)
    {
        cue = shown.Image;
        marks = CueUtils.CueRarenessMarks(shown.Rareness);
        name.Text = shown.Name;
        rareness.Set(shown.Rareness);
        stars.Set(shown);
        int[] worth = shown.Stats;
        // The enum's value is the index into the cue's stats, so the columns may stand in another
        // order than the data.
        for (int i = 0; i < stats.Length; i++) values[i].Text = $"{worth[(int)stats[i]]}";
    }

    protected override void OnLayout()
    {
        const float Inside = 20f, Column = 150f;
        Rect area = Area;
        name.At = new(area.Left + Inside, area.Top - 31f);
        // Depends on the name's width, so a longer name pushes the sign to the right.
        rareness.At = name.At + new Vector2(name.Width + Space.Gap, 0f);
        starsPlace.At = new(area.Right - Space.Gap, area.Top - 31f);
        float foot = area.Bottom + 26f;
        for (int i = 0; i < stats.Length; i++)
        {
            // Columns begin 20, 170, 320 and 470 from the left edge, and each value follows its
            // own name.
            names[i].At = new(area.Left + Inside + Column * i, foot);
            values[i].At = names[i].At + new Vector2(names[i].Width + Space.Near, 0f);
        }
    }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(cloths[marks - 1], Area, Colour);
        // Without an image only the bare cloth is painted, with neither fade nor rim.
        if (cue == null) return;
        canvas.PushClip(Area);
        leaning.Paint(canvas, cue, Area.Centre + new Vector2(150f, 12f), Colour);
        canvas.Box(Area with { Height = FootHeight }, Palette.Ink0.WithAlpha(0f), Palette.Ink0.WithAlpha(0.62f));
        canvas.PopClip();
        // The rim reaches 10 beyond the area, so it has to wait until the clip is gone, which
        // would cut it off.
        canvas.Plane(rim, Area.Grown(Rim), Colour);
    }
}
