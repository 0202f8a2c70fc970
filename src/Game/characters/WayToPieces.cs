namespace Felthaven.Game.Characters;

/// <summary>A line that says where a character's pieces are found, or how much gold further ones bring.</summary>
sealed class WayToPieces : Component
{
    const int Wide = 210, High = 60;

    readonly Sprite sign = new("", 32, 32);
    readonly Label words = new("", TextStyles.Label.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(34f, 0f),
        Sizing = TextSizing.Shrink,
        Size = (Wide, High),
    };

    public WayToPieces() => Children = [new Slab(Planes.White, 48, 48) { Colour = Palette.Ink2 }, sign, words];

    /// <param name="picture">Empty to hide the line.</param>
    public void Show(string picture, string text = "")
    {
        On = picture != "";
        sign.Picture = picture;
        words.Text = text;
    }
}
