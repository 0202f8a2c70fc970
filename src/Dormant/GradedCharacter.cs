// Dormant until the data tables contain characters with six grades; so far characters are collected in pieces instead.
namespace Felthaven.Game.Dormant;

/// <summary>A character with grades. Each grade adds ten levels and has its own look.</summary>
/// <param name="Table">The data that is the same at every grade.</param>
/// <param name="Look">The current grade, with its name, description and picture.</param>
public sealed record GradedCharacter(BS_CHAR Table, BS_CHAR_EVOLUTION Look)
{
    public const int HighestGrade = 6;

    public int Grade => Look.Evolution;

    public int HighestLevel => Grade * 10;

    public int Level { get; init; } = Look.Evolution * 10;

    public string Name => Texts.Get($"{Look.Char_Name}");

    public string Introduction => Texts.Get($"{Look.Desc_Name}");

    /// <summary>The character's kind, shown as one of the four suits.</summary>
    public CharacterType_Global Suit => (CharacterType_Global)Math.Clamp(Table.Speciality_ID % 100, 1, 4);

    /// <summary>Whether the character is in the player's team.</summary>
    public bool IsEquipped { get; init; }

    /// <summary>Whether the player has chosen to give this character up for another one's next grade.</summary>
    public bool IsMaterial { get; init; }

    public bool CanRise => Grade < HighestGrade && Level == HighestLevel && !IsMaterial;

    /// <summary>The character at the highest level of this grade. Null if the tables don't have the character at this grade.</summary>
    public static GradedCharacter? Find(int index, int grade) =>
        TableUtil.Find<BS_CHAR>(index) is { } table
        && TableUtil.All<BS_CHAR_EVOLUTION>()
            .FirstOrDefault(look => look.Evolution_ID == table.Evolution_ID && look.Evolution == grade) is { } look
            ? new(table, look) : null;

    /// <summary>Converted for the pop-up that celebrates a drawn character.</summary>
    public CharacterData AsDrawn()
    {
        BS_CHAR_GLOBAL row = new()
        {
            index = Table.index,
            Char_Name = $"{Look.Char_Name}",
            TypeIndex = (int)Suit,
            CharSprite_name = Look.Card_Image,
        };
        return new CharacterData(row, Pieces: 0, Level);
    }
}
