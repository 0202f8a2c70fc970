// Dormant until the data tables contain characters with six grades; so far CharacterCard shows all characters.
namespace Felthaven.Game.Dormant;

/// <summary>
/// The card of a character with grades: picture, level, stars, uses left today, and whether the character is ready for another star.
/// </summary>
sealed class CharacterCardVP : Widget
{
    public const int CardWidth = 208, CardHeight = 288;

    const float Window = 184f, FrameWidth = 5f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };
    static readonly PlaneStyle frame = Planes.ChalkCard with { Radius = Corner.Card + FrameWidth };

    readonly SuitSign suit = new(36) { At = sheet.Place(30, 30) };
    readonly Badge level = new()
    {
        Face = Palette.Ink0,
        Ring = 0f,
        Sides = 22,
        Height = 30,
        Pivot = Pivot.Right,
        At = sheet.Place(196, 30),
    };
    readonly Badge rise = new() { Face = Palette.Good, Ring = 0f, Height = 26, At = sheet.Place(104, 166) };
    readonly Slab chosen = new(Planes.White, 64, 64)
    {
        Colour = Palette.BallWhite,
        At = sheet.Place(104, 96),
        Children = [new Sprite("check", 40, 40)],
    };
    readonly Label name = new("", TextStyles.Rank) { At = sheet.Place(104, 208), Sizing = TextSizing.Shrink, Size = (184, 28) };
    readonly GradeStars stars = new(24, step: 25f) { At = sheet.Place(104, 241) };
    readonly SkillUses uses = new(52) { At = sheet.Place(120, 270) };
    readonly CueSparks sparks = new(-84f, 84f, thickness: 4f) { At = sheet.Place(104, 104) };

    public GradedCharacter? Character { get; private set; }

    public CharacterCardVP()
    {
        Size = (CardWidth, CardHeight);
        Children = [suit, level, chosen, rise, name, stars, uses, sparks];
    }

    /// <summary>How often each character may help in a day. The server doesn't send it yet, so it is 0.</summary>
    static int Most => NetData.Instant.MaxCharSkillCount;

    /// <param name="isDrawn">Whether the card sparkles like those of the highest grade.</param>
    public void Set(GradedCharacter shown, bool isDrawn = false)
    {
        Character = shown;
        suit.Suit = shown.Suit;
        level.Text = LevelText.Of(shown.Level);
        name.Text = shown.Name;
        stars.Set(shown.Grade, GradedCharacter.HighestGrade);
        uses.Set(Math.Max(0, Most - NetData.Instant.GetCharSkillUseCount(shown.Table.index)), Most);
        uses.On = Most > 0;
        chosen.On = shown.IsMaterial;
        rise.Text = shown.CanRise ? Texts.Get(Say.ReadyForAStar) : "";
        sparks.On = isDrawn || shown.Grade == GradedCharacter.HighestGrade;
    }

    protected override void Paint(Canvas canvas)
    {
        if (Character is not { } who) return;
        if (who.IsEquipped && !who.CanRise) canvas.Plane(frame, Area.Grown(FrameWidth), Colour);
        canvas.Plane(plane, Area, Colour);
        Rect window = Area with { Y = Area.Top - Window, Height = Window };
        canvas.PushClip(window);
        // The cloth extends below the visible window, so that only its upper corners look round.
        canvas.Plane(
            Planes.Cloth(ClothOf(who.Grade), Corner.Card),
            window with { Y = window.Y - Corner.Card, Height = Window + Corner.Card },
            Colour);
        canvas.Sprite(who.Look.Card_Image, Rect.Centred(window.Centre, Window, Window), who.IsMaterial ? Colour.WithAlpha(0.4f) : Colour);
        canvas.PopClip();
    }

    static Colour ClothOf(int grade) => grade switch
    {
        <= 2 => Palette.Common,
        < GradedCharacter.HighestGrade => Palette.NineBall,
        _ => Palette.Missions,
    };
}
