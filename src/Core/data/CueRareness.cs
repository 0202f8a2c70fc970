namespace Felthaven.Core.Data;

/// <summary>Numbered as in the tables, which skip 2.</summary>
public enum CueRareness
{
    Normal = 1,
    Good = 3,
    Rare = 4,
    Legend = 5,
}
