namespace Felthaven.Game.Clubs.Leagues;

/// <summary>How the player's club does in the battle of its league.</summary>
public sealed class BattleStatusData
{
    public int LeagueState { get; set; }
    public string NextLeagueState { get; set; } = "";
    public BattleStatusType BattleStatus { get; set; }
    public BattleInfoShowDataType BattleInfoShowData { get; set; }
    public List<BattleClubData> LastWeekBattleWinner { get; } = [];

    /// <summary>Null if the player's club isn't in the battle.</summary>
    public BattleClubData? MyClubData { get; set; }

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

    /// <summary>What the player has added to <see cref="CurrentScore"/>.</summary>
    public int MyScore { get; set; }

    public bool IsActive { get; set; }
    public bool InProgress { get; set; }
    public int JoinMemberCount { get; set; }
    public List<ClubMemberData> JoinMemberData { get; } = [];
    public int ConfirmedNextRoundTeamCount { get; set; }
}
