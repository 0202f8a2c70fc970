/*
 * Shows one skill beside its icon, or a lock with a hint when the character has none at its level.
 * Set replaces icon, name and description together, so a row can be used again for another skill.
 */
namespace Felthaven.Game.Characters;

/// <summary>A skill of a character: its icon, name and description.</summary>
sealed class SkillRow : Component
{
    const int Wide = 480;

    readonly Sprite icon = new("", 38, 38);
    readonly Label name = new("", TextStyles.Item.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(44f, 15f),
        Sizing = TextSizing.Shrink,
        Size = (300, 28),
    };
    readonly Label info = new("", TextStyles.Detail.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(44f, -14f),
        Sizing = TextSizing.Shrink,
        Size = (Wide, 24),
    };

    public SkillRow() => Children = [new Slab(Planes.White, 58, 58) { Colour = Palette.Ink2 }, icon, name, info];

    /// <param name="skill">Null at levels without one.</param>
    public void Set(CharSkill_Global? skill)
    {
        // Null means no skill and gives the lock; a skill whose index has no table row gets an
        // empty picture name instead, but keeps its texts.
        icon.Picture = skill == null ? "Lock" : TableUtil.Find<BS_CHAR_SKILL_GLOBAL>(skill.Index)?.SkillIcon ?? "";
        name.Text = skill?.Name ?? Texts.Get(Say.NoSkill);
        info.Text = skill?.Info ?? Texts.Get(Say.ComesWithAHigherLevel);
    }
}
