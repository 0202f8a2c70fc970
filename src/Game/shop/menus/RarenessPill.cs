/*
 * Draws a pill with one sight per rank, followed by the name of the rareness, and is as wide as
 * its contents need.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>How rare a cue is, as sights and a word. Its left edge stands on its place.</summary>
sealed class RarenessPill : Widget
{
    const float Inside = 15f, Step = 13f;

    static readonly PlaneStyle plane = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0 };

    readonly Label word;
    readonly Colour colour;
    readonly int rank;

    public RarenessPill(int rareness)
    {
        rank = CueUtils.CueRarenessMarks(rareness);
        colour = Palette.Grades[rank - 1].MixedWith(Colour.White, 0.55f);
        Pivot = Pivot.Left;
        Height = 32;
        Children = [word = new Label(Texts.Get(CueUtils.CueRarenessText(rareness)), Letters.Label) { Pivot = Pivot.Left, At = new(Inside + rank * Step + 4f, 0f) }];
    }

    /// <summary>
    /// Follows the measured text, with the same margin at the right as before the first sight.
    /// </summary>
    public override int Width => (int)(word.At.X + word.Writing.Width + Inside);

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(plane, Area, Colour.Faded(0.8f));
        // The first sight is centred at 15 + 0.5 × 13 = 21.5, the second at 34.5.
        for (int i = 0; i < rank; i++) canvas.Sprite("sight", Rect.Centred(new Vector2(Inside + (i + 0.5f) * Step, 0f), 12f, 12f), colour.Faded(Colour.Alpha));
    }
}
