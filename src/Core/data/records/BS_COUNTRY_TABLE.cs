namespace Felthaven.Core.Data.Records;

/// <summary>A country and its flag.</summary>
[Table("CountryCode")]
public partial class BS_COUNTRY_TABLE : BS_BASE_DATA
{
    /// <summary>Two-letter country code, also the name of the flag.</summary>
    [Picture] public string FlagName { get; init; } = "";

    [Text] public string CountryName { get; init; } = "";
}
