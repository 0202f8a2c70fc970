/*
 * Shows the cue in use on a cloth, with its four stats explained in two columns below. The
 * constructor works out the slant and length of the cue from the given width and lays out all the
 * fixed parts. Set then supplies one cue's data, and Paint draws the panel, the cloth and the
 * cue's picture. The picture is drawn directly, while the light effect is an object of its own, so
 * both rely on the same cuePlace, angle and length.
 */
namespace Felthaven.Game.Cues.Equipment;

/// <summary>
/// The cue in use, from butt to tip, and what its figures mean. It fills the space that the cards of a player with few cues leave free.
/// </summary>
sealed class CueInUse : Widget
{
    const int ClothHeight = 330, CellHeight = 82, Sign = 40;
    /// <summary>
    /// Text key of the first sentence, counted on in the order of stats, so TIME reads 71290014.
    /// CueInfoPopupController uses the same texts in the same order.
    /// </summary>
    const int FirstText = 71290011;

    /// <summary>
    /// Space at both ends of the cue, how far the tip lies above the butt, and the length for which the light on special cues was drawn.
    /// </summary>
    const float Ends = 40f, Rise = 190f, LitLength = 864f;

    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };
    static readonly TextStyle meaning = TextStyles.Detail with { Size = 15f };
    static readonly CueStat[] stats = [CueStat.POWER, CueStat.AIM, CueStat.SPIN, CueStat.TIME];

    readonly LeaningCue leaning;
    readonly Vector2 cuePlace;
    readonly SceneObject cue;
    readonly Label name = new("", TextStyles.Card) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (360, 44) };
    readonly RarenessSign rareness = new(TextStyles.Label);
    readonly GradeStars stars = new(20, step: 22f);
    readonly Pill rarenessPlace, starsPlace;
    readonly Label[] figures = [.. stats.Select(static _ => new Label("", TextStyles.Money) { Pivot = Pivot.Left })];

    /// <summary>
    /// Plain panel until the first Set brings the colour of a rareness.
    /// </summary>
    PlaneStyle cloth = plane;
    Texture? picture;
    SceneObject? gleam;

    public CueInUse(int width)
    {
        Size = (width, CueCard.CardHeight);
        Sheet sheet = new(width, CueCard.CardHeight);
        // From butt to tip. A width of 600 gives (520, 190), which is an angle of about 20 degrees
        // and a length of about 554.
        Vector2 way = new(width - 2f * Ends, Rise);
        leaning = new LeaningCue(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), way.Length());
        cuePlace = sheet.Place(width / 2f, ClothHeight / 2f + 20f);
        name.At = sheet.Place(Space.Inside, 42);
        // The cue object holds no picture, only the effect that Set adds. Its scale fits light
        // drawn for 864 units to the real length, about 0.64 for a length of 554.
        Children =
        [
            cue = new SceneObject("Cue")
            {
                Position = new Vector3(cuePlace, 0f),
                Angles = new Vector3(0f, 0f, leaning.Angle),
                Scale = new Vector3(way.Length() / LitLength),
            },
            name,
            rarenessPlace = new Pill(rareness) { Pivot = Pivot.Left, At = sheet.Place(Space.Inside, 88) },
            starsPlace = new Pill(stars) { Pivot = Pivot.Left },
        ];
        for (int i = 0; i < stats.Length; i++)
        {
            // The remainder of i picks the column and the quotient the row: index 3 goes to the
            // right column of the second row, with its middle at 330 + 54 + 82 = 466. A cell
            // includes the gap to its neighbour, which is why the sentence's width subtracts
            // Space.Gap again.
            float cell = (width - 2f * Space.Inside + Space.Gap) / 2f, left = Space.Inside + i % 2 * cell,
                middle = ClothHeight + 54 + i / 2 * CellHeight, words = left + Sign + 12f;
            figures[i].At = sheet.Place(words, middle - 22f);
            // Assigning Children adds to those already there, so the cue, the name and the earlier
            // cells remain.
            Children =
            [
                new Slab(Planes.White, Sign, Sign) { Colour = Palette.Ink3, At = sheet.Place(left + Sign / 2f, middle - 8f) },
                new Sprite(CueUtils.CueSpecialitySprite(stats[i]), 30, 30) { At = sheet.Place(left + Sign / 2f, middle - 8f) },
                figures[i],
                new Label("", meaning)
                {
                    Key = $"{FirstText + i}",
                    Pivot = Pivot.TopLeft,
                    At = sheet.Place(words, middle - 8f),
                    Writing = { Level = Level.Top },
                    Sizing = TextSizing.Shrink,
                    Size = ((int)(left + cell - words - Space.Gap), 40),
                },
            ];
        }
    }

    public void Set(CueData shown)
    {
        name.Text = shown.Name;
        picture = shown.Image;
        cloth = Planes.Cloth(Palette.Grades[CueUtils.CueRarenessMarks(shown.Rareness) - 1], Corner.Card);
        rareness.Set(shown.Rareness);
        stars.Set(shown);
        starsPlace.At = rarenessPlace.At + new Vector2(rarenessPlace.Width + Space.Near, 0f);
        int[] values = shown.Stats;
        // Values are matched to stats by position, so shown.Stats has to hold at least four, in
        // the order of the stats array.
        for (int i = 0; i < stats.Length; i++) figures[i].Text = $"{Texts.Get(CueStatBars.NameOf(stats[i]))} {values[i]}";
        // Removed before the new one is added, so that effects don't pile up on the cue.
        gleam?.Destroy();
        gleam = CueUtils.AddWholeCueEffect(cue, shown.EvolutionTable);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area, felt = Rect.Between(area.Left, area.Top - ClothHeight, area.Right, area.Top);
        canvas.Plane(plane, area, Colour);
        canvas.PushClip(felt);
        // The plane reaches one corner radius below the felt, and the clip cuts that part off. The
        // cloth thus has round corners at the top but a straight lower edge.
        canvas.Plane(cloth, Rect.Between(felt.Left, felt.Bottom - Corner.Card, felt.Right, felt.Top), Colour);
        if (picture != null) leaning.Paint(canvas, picture, cuePlace, Colour);
        canvas.PopClip();
    }
}
