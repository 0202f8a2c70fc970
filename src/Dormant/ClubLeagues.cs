// Dormant until clubs can rise to a higher league; so far only players have leagues.
namespace Felthaven.Game.Dormant;

/// <summary>Limits and pictures for the battles of a league of clubs.</summary>
public static class ClubLeagues
{
    public const int ClubLeagueRoomIndex = 10000;
    public const int MaxClubLeagueJoinMember = 10;

    // Seconds before the battle may be asked for again, while it runs and while it is prepared
    public const float ClubLeagueUpdateLimit = 5;
    public const float ClubLeagueReadyUpdateLimit = 60;

    public const string ClubLeagueFailSpritePrefix = "battleresult_top";
    public const string ClubLeagueNextLeagueSpritePrefix = "nextbattle_Top";
}

/// <summary>A club as the menu of a league's battle shows it.</summary>
public sealed class LeagueClub : BattleClubData
{
    public bool Invited { get; set; }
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
    public bool IsBattleActive { get; set; }
    public LowRankMarkType LowRankMarkType { get; set; }
    public NextLeagueMarkType NextLeagueMarkType { get; set; }

    /// <summary>Whether the club is already sure to be in the next round.</summary>
    public bool ReachedNextLeague { get; set; }

    public bool IsMyClub { get; set; }
}

/// <summary>The battle of a league as its menu shows it.</summary>
public sealed class LeagueBattle : BattleStatusData
{
    public int LeagueState { get; set; }
    public string NextLeagueState { get; set; } = "";
    public BattleStatusType BattleStatus { get; set; }
    public BattleInfoShowDataType BattleInfoShowData { get; set; }

    /// <summary>Null if the player's club isn't in the battle.</summary>
    public LeagueClub? MyClubData { get; set; }

    public int GameType { get; set; }
    public DateTime StartTime { get; set; }
    public string StartTimeString { get; set; } = "";
    public string StartTimeShortString { get; set; } = "";

    /// <summary>Seconds.</summary>
    public long RemainTime { get; set; }

    /// <summary>Seconds since the battle was opened.</summary>
    public long ElapseOpenTime { get; set; }

    public int CurrentRank { get; set; }
    public int CurrentScore { get; set; }
    public bool IsActive { get; set; }
    public bool InProgress { get; set; }
    public int JoinMemberCount { get; set; }
    public List<ClubMemberData> JoinMemberData { get; } = [];
    public int ConfirmedNextRoundTeamCount { get; set; }
}

/// <summary>A race between two clubs as its menu shows it.</summary>
public sealed class LeagueRace : ClubMatchInfo
{
    public int clubState { get; set; }
    public long remainTime { get; set; }
    public int gameRule1 { get; set; }
    public int gameRule2 { get; set; }
}

/// <summary>The stages of a league's battle.</summary>
public enum BattleStatusType
{
    PrepareBattle,
    Rank32_Prepare,
    Rank32_Progress,
    Rank16_Prepare,
    Rank16_Progress,
    Rank8_Prepare,
    Rank8_Progress,
    Rank4_Prepare,
    Rank4_Progress,
    Rank2_Prepare,
    Rank2_Progress,
    FinishBattle,
}

public enum BattleInfoShowDataType
{
    NoClub,
    LowRank,
    InProgress,
}

/// <summary>The round that a club hasn't reached.</summary>
public enum LowRankMarkType
{
    NoMark,
    Fail16,
    Fail8,
    Fail4,
    Fail2,
    FailWin,
}

/// <summary>The round that a club is sure of.</summary>
public enum NextLeagueMarkType
{
    NoMark,
    Reach16,
    Reach8,
    Reach4,
    Reach2,
}
