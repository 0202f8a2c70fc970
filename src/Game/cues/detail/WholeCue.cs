/*
 * Shows one cue lying at a slant on a cloth in the colour of its rareness, with signs for
 * rareness, stars and strengths in the corners. The constructor builds all parts once, and Set
 * only changes them, so it can be called repeatedly. The one part made anew by each Set is the
 * gleam, which hangs on the cue object and so turns with it.
 */
namespace Felthaven.Game.Cues.Detail;

/// <summary>
/// A cue from butt to tip on its cloth. Light runs along a special cue, and in front of a legendary one's tip lies a ball.
/// </summary>
sealed class WholeCue : Component
{
    const int ClothWidth = 1016, ClothHeight = 236;
    const int CueLength = 864, CueThickness = 22;
    const float Angle = 5.5f;

    static readonly PlaneStyle shadowStyle = new() { Radius = PlaneStyle.Round, Shadow = new PlaneShadow(0, 5, 0.55f) };
    static readonly Vector2 cuePlace = new(-44f, -6f);

    readonly TableBed cloth = new(Palette.Common, ClothWidth, ClothHeight);
    readonly Sprite light = new("cue_gleam", 920, 172) { At = new(-30f, -6f) };
    readonly Picture picture = new() { Size = (CueLength, CueThickness) };
    readonly SceneObject cue;
    readonly Sprite legend = new("ball_legend", 64, 64) { At = new(434f, 40f) };
    readonly RarenessSign rareness = new(TextStyles.Label);
    readonly GradeStars stars = new(20, step: 22f);
    readonly Sprite[] strengths = [.. Enumerable.Range(0, UIDefine.CueStatCount).Select(static _ => new Sprite("", 28, 28))];
    readonly Label strongIn = new("", TextStyles.Label);
    readonly Pill rarenessPlace, starsPlace;

    SceneObject? gleam;

    public WholeCue() => Children =
    [
        cloth, light,
        cue = new SceneObject("Cue")
        {
            Position = new(cuePlace, 0f),
            Angles = new(0f, 0f, Angle),
            Children = [new Slab(shadowStyle, CueLength, CueThickness / 2) { At = new(8f, -20f) }, picture],
        },
        legend,
        rarenessPlace = new Pill(rareness) { Pivot = Pivot.Left, At = new(-492f, 84f) },
        starsPlace = new Pill(stars) { Pivot = Pivot.Left },
        new Pill([.. strengths, strongIn]) { Pivot = Pivot.Right, At = new(492f, -84f) },
    ];

    public void Set(CueData shown)
    {
        // Marks count from 1 but Grades from 0, so one mark picks Grades[0].
        Colour rare = Palette.Grades[CueUtils.CueRarenessMarks(shown.Rareness) - 1];
        cloth.Cloth = rare;
        picture.Texture = shown.Image;
        legend.On = shown.Rareness == (int)CueRareness.Legend;
        rareness.Set(shown.Rareness);
        stars.Set(shown);
        // The width of the rareness sign depends on its word, so this has to come after
        // rareness.Set. Otherwise the stars would be placed by the previous cue's word.
        starsPlace.At = rarenessPlace.At + new Vector2(rarenessPlace.Width + Space.Near, 0f);
        strongIn.Text = CueUtils.CueInfoText(shown);
        for (int i = 0; i < strengths.Length; i++)
        {
            // Slots beyond the cue's list become UNDEFINED and are switched off. With two
            // specialities only slots 0 and 1 show, and none is left over from the cue before.
            CueStat strong = i < shown.CueSpecialityType.Count ? shown.CueSpecialityType[i] : CueStat.UNDEFINED;
            strengths[i].On = strong != CueStat.UNDEFINED;
            strengths[i].Picture = CueUtils.CueSpecialitySprite(strong);
        }

        // The old effect has to go first, or each Set would lay another one over it. A cue without
        // an effect gives null, which also turns the light off below.
        gleam?.Destroy();
        gleam = CueUtils.AddWholeCueEffect(cue, shown.EvolutionTable);
        light.On = gleam != null;
        if (shown.EvolutionTable is { } row) light.Colour = new Colour((byte)row.Red, (byte)row.Green, (byte)row.Blue).WithAlpha(0.6f);
    }
}
