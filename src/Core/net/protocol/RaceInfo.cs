namespace Felthaven.Core.Net.Protocol;

/// <summary>What rs_race_match_sub_info tells of a race.</summary>
public enum RaceInfo
{
    /// <summary>param is how many shots the player has taken back so far.</summary>
    TakenBack = 1,
}
