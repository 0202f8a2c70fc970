// Dormant until a table brings characters of six grades; today's are in BS_CHAR_GLOBAL.
using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Dormant;

/// <summary>A character who rises by grades. What he is at each of them tells <see cref="BS_CHAR_EVOLUTION"/>.</summary>
public sealed class BS_CHAR : BS_BASE_DATA
{
    public int Rareness { get; init; }
    public int Evolution_ID { get; init; }

    /// <summary>One of three kinds, from 101 on.</summary>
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
