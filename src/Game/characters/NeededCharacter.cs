namespace Felthaven.Game.Characters;

/// <summary>Somebody who has to be there first, and whether he is.</summary>
sealed class NeededCharacter : Component
{
    readonly Sprite sign = new("", 24, 24);
    readonly Label words = new("", Letters.Label.OnChalk()) { Pivot = Pivot.Left, At = new(44f, 0f), Sizing = TextSizing.Shrink, Size = (480, 24) };

    public NeededCharacter() => Children = [new Slab(Planes.White, 36, 36) { Colour = Palette.Ink2 }, sign, words];

    /// <param name="condition">Its row; 0 and below for none.</param>
    /// <param name="isMet">He is there, and far enough.</param>
    public void Set(int condition, bool isMet)
    {
        BS_CHAR_CONDITION? row = condition > 0 ? TableUtil.Find<BS_CHAR_CONDITION>(condition) : null;
        On = row != null;
        if (row == null) return;
        sign.Picture = isMet ? "check" : "Lock";
        words.Text = Texts.Get($"{row.Localize}");
    }
}
