namespace Felthaven.Core.Data;

/// <summary>There is no 2.</summary>
public enum CueRareness
{
    Normal = 1,
    Good = 3,
    Rare = 4,
    Legend = 5,
}
