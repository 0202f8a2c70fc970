namespace Felthaven.Game.Clubs.Leagues;

/// <summary>A club in the battle of a league.</summary>
public sealed class BattleClubData
{
    public bool Invited { get; set; }
    public int GuildSerial { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; }
    public int MemberCount { get; set; }
    public int MaxMemberCount { get; set; }

    /// <summary>Name of its sprite.</summary>
    public string Emblem { get; set; } = "";

    public int TotalScore { get; set; }

    /// <summary>From 1.</summary>
    public int TotalRank { get; set; }

    public int LastWeekRank { get; set; }
    public int CurrentBattleScore { get; set; }
    public bool IsBattleActive { get; set; }
    public LowRankMarkType LowRankMarkType { get; set; }
    public NextLeagueMarkType NextLeagueMarkType { get; set; }

    /// <summary>Whether the club is already sure to be in the next round.</summary>
    public bool ReachedNextLeague { get; set; }

    public bool IsMyClub { get; set; }
}
