namespace Felthaven.Core.Net.Protocol;

/// <summary>What the param of rs_race_match_sub_info means.</summary>
public enum RaceInfo
{
    /// <summary>How many shots the player has taken back so far.</summary>
    TakenBack = 1,
}
