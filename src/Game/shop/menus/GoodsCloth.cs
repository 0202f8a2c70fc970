namespace Felthaven.Game.Shop.Menus;

/// <summary>The upper part of a card on sale: a large picture on a cloth in the colour of the rareness.</summary>
sealed class GoodsCloth : Widget
{
    static readonly PlaneStyle[] cloths = [.. Palette.Grades.Select(static colour => new PlaneStyle
    {
        Radius = Corner.Card,
        Face = colour,
        Pool = new LightPool(0.25f, 0f, 1.1f, colour.MixedWith(Colour.White, 0.2f), colour.MixedWith(Palette.Ink0, 0.4f)),
    })];

    /// <summary>Longer than the card, which shows only the cue's middle, with inlays and joint.</summary>
    static readonly LeaningCue leaning = new(angle: 38f, length: 1760f);

    readonly Vector2 cuePlace;
    readonly Sprite thing;

    public GoodsCloth(int width, int height)
    {
        Size = (width, height);
        cuePlace = new Vector2(width * 0.02f, height * 0.02f);
        Children = [thing = new Sprite { On = false }];
    }

    /// <summary>From 1 for common goods to 4 for legends.</summary>
    public int Rank { get; set; } = 1;

    public Texture? Cue { get; set; }

    /// <summary>Sprite of goods other than cues; empty for none.</summary>
    public string Thing
    {
        set
        {
            thing.On = value != "";
            thing.Picture = value;
            thing.FitInto(Height * 2 / 3);
        }
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.PushClip(area);
        canvas.Plane(
            cloths[Math.Clamp(Rank, 1, cloths.Length) - 1],
            Rect.Between(area.Left, area.Bottom - Corner.Card, area.Right, area.Top),
            Colour);
        canvas.PopClip();
        if (Cue != null) PaintCue(canvas, Cue, area);
    }

    /// <summary>
    /// At the card's round upper corners the cue is clipped line by line, since nothing drawn later would cover what juts out.
    /// </summary>
    void PaintCue(Canvas canvas, Texture cue, Rect area)
    {
        const float Radius = Corner.Card;
        Paint(Rect.Between(area.Left, area.Bottom, area.Right, area.Top - Radius), 0f);
        for (float line = 0f; line < Radius; line++)
        {
            float inset = Radius - MathF.Sqrt((Radius * Radius) - ((line + 0.5f) * (line + 0.5f)));
            float bottom = area.Top - Radius + line;
            Paint(Rect.Between(area.Left + inset, bottom, area.Right - inset, bottom + 1f), softness: 1f);
        }

        void Paint(Rect part, float softness)
        {
            canvas.PushClip(part, new Vector2(softness, 0f));
            leaning.Paint(canvas, cue, cuePlace, Colour);
            canvas.PopClip();
        }
    }
}
