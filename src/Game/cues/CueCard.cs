namespace Felthaven.Game.Cues;

/// <summary>Base of all cue cards: the cue on its cloth, its name, rareness and strengths.</summary>
public class CueCard : Pressable, IHasExtent
{
    public const int CardWidth = 184;
    public const int CardHeight = 520;

    const float FrameWidth = 5f;

    protected static Sheet Sheet { get; } = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };
    static readonly PlaneStyle framed = plane with { Shadow = default };
    static readonly PlaneStyle frame = Planes.ChalkCard with { Radius = Corner.Card + FrameWidth };
    static readonly PlaneStyle[] cloths = [.. Palette.Grades.Select(static colour => new PlaneStyle
    {
        Radius = Corner.Card,
        Face = colour,
        Pool = new LightPool(0.25f, 0f, 1.85f, colour.MixedWith(Colour.White, 0.17f), colour.MixedWith(Palette.Ink0, 0.34f)),
    })];
    static readonly Colour shade = Palette.Ink0.WithAlpha(0.84f);
    static readonly PlaneStyle darkness = new() { Radius = Corner.Card, Face = Palette.Ink0.WithAlpha(0.62f) };
    static readonly LeaningCue leaning = new(angle: 80f, length: 1584f);

    /// <summary>Middle of the cue, chosen so that shaft and butt meet in the upper half of the cloth.</summary>
    static readonly Vector2 cuePlace = Sheet.Place(97.5f, 186f);

    readonly float clothHeight;
    readonly Label name = new("", TextStyles.Rank) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (152, 26) };
    readonly RarenessSign rareness;
    readonly Sprite[] specialities =
        [.. Enumerable.Range(0, UIDefine.CueStatCount).Select(static i => new Sprite("", 30, 30) { At = Sheet.Place(29, 29 + 36 * i) })];
    readonly SceneObject cue = new("Cue") { Position = new Vector3(cuePlace, 0f), Angles = new Vector3(0f, 0f, leaning.Angle) };

    PlaneStyle cloth = cloths[0];
    Texture? picture;
    BS_CUE_EVOLUTION? gleaming;
    SceneObject? gleam;

    /// <param name="clothHeight">Of the part on which the cue lies.</param>
    /// <param name="scale">Size at which the card is shown. The smaller it is, the larger the caption has to be.</param>
    public CueCard(float clothHeight = 330f, float scale = 1f)
    {
        rareness = new RarenessSign(TextStyles.Caption with { Size = TextStyles.Caption.Size / scale });
        this.clothHeight = clothHeight;
        Size = (CardWidth, CardHeight);
        rareness.At = Sheet.Place(16, clothHeight + 24);
        name.At = Sheet.Place(16, clothHeight + 52);
        Children = [cue, name, rareness, .. specialities];
    }

    /// <summary>Without the cue's light effects, which run over the edges: the list would scroll further for them.</summary>
    Rect IHasExtent.Extent => Area;

    /// <summary>Whether the card has a frame.</summary>
    protected bool IsChosen { get; set; }

    /// <summary>Darkens the cue, for one that the player doesn't own.</summary>
    protected bool IsInTheDark { get; set; }

    /// <summary>Height of the text at the lower edge of the cloth. Behind it, cue and cloth are dark.</summary>
    protected float Foot { get; set; }

    public void Set(ICueDataType shown)
    {
        name.Text = shown.Name;
        picture = shown.Image;
        cloth = cloths[CueUtils.CueRarenessMarks(shown.Rareness) - 1];
        rareness.Set(shown.Rareness);
        for (int i = 0; i < specialities.Length; i++)
        {
            CueStat strong = i < shown.CueSpecialityType.Count ? shown.CueSpecialityType[i] : CueStat.UNDEFINED;
            specialities[i].On = strong != CueStat.UNDEFINED;
            specialities[i].Picture = CueUtils.CueSpecialitySprite(strong);
        }

        BS_CUE_EVOLUTION? row = IsInTheDark ? null : TableUtil.Cues.EvolutionTable(shown.CueIndex, shown.Grade);
        if (row == gleaming) return;
        gleaming = row;
        gleam?.Destroy();
        gleam = CueUtils.AddCueEffect(cue, row);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area, felt = Rect.Between(area.Left, area.Top - clothHeight, area.Right, area.Top);
        if (IsChosen) canvas.Plane(frame, area.Grown(FrameWidth, FrameWidth), Colour);
        canvas.Plane(IsChosen ? framed : plane, area, Colour);
        canvas.PushClip(felt);
        canvas.Plane(cloth, Rect.Between(felt.Left, felt.Bottom - Corner.Card, felt.Right, felt.Top), Colour);
        if (picture != null) leaning.Paint(canvas, picture, cuePlace, Colour);
        if (IsInTheDark) canvas.Plane(darkness, Rect.Between(felt.Left, felt.Bottom - Corner.Card, felt.Right, felt.Top), Colour);
        if (Foot > 0f)
        {
            const float Edge = 36f;
            float top = felt.Bottom + Foot;
            canvas.Box(Rect.Between(felt.Left, top, felt.Right, top + Edge), shade.WithAlpha(0f), shade);
            canvas.Box(Rect.Between(felt.Left, felt.Bottom, felt.Right, top), shade);
        }

        canvas.PopClip();
    }
}
