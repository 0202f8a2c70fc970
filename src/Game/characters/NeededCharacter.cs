namespace Felthaven.Game.Characters;

/// <summary>A condition for getting a character: another one that the player needs first.</summary>
sealed class NeededCharacter : Component
{
    readonly Sprite sign = new("", 24, 24);
    readonly Label words = new("", TextStyles.Label.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(44f, 0f),
        Sizing = TextSizing.Shrink,
        Size = (480, 24),
    };

    public NeededCharacter() => Children = [new Slab(Planes.White, 36, 36) { Colour = Palette.Ink2 }, sign, words];

    /// <param name="condition">Row of the condition; 0 or less for none.</param>
    /// <param name="isMet">Whether the player owns the other character at the needed level.</param>
    public void Set(int condition, bool isMet)
    {
        BS_CHAR_CONDITION? row = condition > 0 ? TableUtil.Find<BS_CHAR_CONDITION>(condition) : null;
        On = row != null;
        if (row == null) return;
        sign.Picture = isMet ? "check" : "Lock";
        words.Text = Texts.Get($"{row.Localize}");
    }
}
