// Dormant until a table brings characters of six grades; today's have pieces instead.
using Felthaven.Core.Dormant;

namespace Felthaven.Game.Dormant;

/// <summary>A character who rises by grades, ten levels each, and looks different at every one.</summary>
/// <param name="Table">Who he is.</param>
/// <param name="Look">What he is at his grade.</param>
public sealed record GradedCharacter(BS_CHAR Table, BS_CHAR_EVOLUTION Look)
{
    public const int HighestGrade = 6;

    public int Grade => Look.Evolution;

    public int HighestLevel => Grade * 10;

    public int Level { get; init; } = Look.Evolution * 10;

    public string Name => Texts.Get($"{Look.Char_Name}");

    public string Introduction => Texts.Get($"{Look.Desc_Name}");

    /// <summary>His kind as today's characters wear it.</summary>
    public CharacterType_Global Suit => (CharacterType_Global)Math.Clamp(Table.Speciality_ID % 100, 1, 4);

    /// <summary>Sits beside the table.</summary>
    public bool IsEquipped { get; init; }

    /// <summary>Chosen to be given away for another one's rise.</summary>
    public bool IsMaterial { get; init; }

    public bool CanRise => Grade < HighestGrade && Level == HighestLevel && !IsMaterial;

    /// <summary>As a collection shows him, at his highest level. Null where no table knows him at this grade.</summary>
    public static GradedCharacter? Find(int index, int grade) =>
        TableUtil.Find<BS_CHAR>(index) is { } table
        && TableUtil.All<BS_CHAR_EVOLUTION>().FirstOrDefault(look => look.Evolution_ID == table.Evolution_ID && look.Evolution == grade) is { } look
            ? new(table, look) : null;

    /// <summary>For whoever celebrates today's characters.</summary>
    public CharacterData AsDrawn() =>
        new(new BS_CHAR_GLOBAL { index = Table.index, Char_Name = $"{Look.Char_Name}", TypeIndex = (int)Suit, CharSprite_name = Look.Card_Image }, Pieces: 0, Level);
}
