// Dormant until a table has characters with six grades; today's characters are in BS_CHAR_GLOBAL.
namespace Felthaven.Game.Dormant;

/// <summary>A character with grades, each of which <see cref="BS_CHAR_EVOLUTION"/> describes.</summary>
public sealed class BS_CHAR : BS_BASE_DATA
{
    public int Rareness { get; init; }
    public int Evolution_ID { get; init; }

    /// <summary>The character's suit, from 101 to 104.</summary>
    public int Speciality_ID { get; init; }
}

/// <summary>A character at one grade.</summary>
public sealed class BS_CHAR_EVOLUTION : BS_BASE_DATA
{
    public int Evolution_ID { get; init; }

    /// <summary>The grade, from 1 to 6.</summary>
    public int Evolution { get; init; }

    public int Char_Name { get; init; }
    public int Desc_Name { get; init; }
    public string Card_Image { get; init; } = "";
}
