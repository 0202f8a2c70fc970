namespace Felthaven.Game.Characters;

/// <summary>One skill of a character, as it is at one level.</summary>
public sealed record CharSkill_Global
{
    // Skills with lower numbers work only by chance, and their texts say how often.
    const int FirstCertainActive = 112, FirstCertainPassive = 108;

    /// <summary>The one skill whose value is a share, in tenths of a percent.</summary>
    const int PocketMoney = 101;

    public required int Index { get; init; }

    /// <summary>Chance that the skill works, in tenths of a percent.</summary>
    public required int Rate { get; init; }

    public required int Value { get; init; }
    public required string Name { get; init; }

    /// <summary>What the skill does, with its numbers.</summary>
    public required string Info { get; init; }

    /// <summary>Null where the character has none at this level.</summary>
    public static CharSkill_Global? Active(int character, int level) =>
        TableUtil.Characters.LevelTable(character, level) is { } row
            ? Of(row.Skill_Index, row.Active_Rate, row.Active_Value, FirstCertainActive)
            : null;

    /// <inheritdoc cref="Active"/>
    public static CharSkill_Global? Passive(int character, int level) =>
        TableUtil.Characters.LevelTable(character, level) is { } row
            ? Of(row.Passive_Skill_Index, row.Passive_Rate, row.Passive_Value, FirstCertainPassive)
            : null;

    static CharSkill_Global? Of(int skill, int rate, int value, int firstCertain)
    {
        if (TableUtil.Find<BS_CHAR_SKILL_GLOBAL>(skill) is not { } row) return null;
        string chance = $"{RoundUp(rate)}%";
        return new()
        {
            Index = skill,
            Rate = rate,
            Value = value,
            Name = Texts.Get(row.SkillName),
            Info = skill == PocketMoney ? Texts.Format(row.SkillDescription, chance, RoundUp(value))
                : skill < firstCertain ? Texts.Format(row.SkillDescription, chance, value)
                : Texts.Format(row.SkillDescription, value),
        };
    }

    internal static int RoundUp(int tenths) => (int)MathF.Ceiling(tenths * 0.1f);
}
