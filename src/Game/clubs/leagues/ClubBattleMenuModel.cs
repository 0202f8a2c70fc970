namespace Felthaven.Game.Clubs.Leagues;

/// <summary>What is known of the battles between the clubs of a league. No answer tells of them, so it stays as it begins.</summary>
public sealed class ClubBattleMenuModel : MenuModel<ClubBattleMenuModel>
{
    const int Remaining = 2;

    /// <summary>How many clubs are in this round: 32, 16, 8, 4 or 2; 0 without one. It is also the row of the league.</summary>
    public int LeagueState { get; set; }

    /// <summary>Three lists, each null until it is told.</summary>
    public List<BattleClubData>?[] BattleClubDatas { get; } = new List<BattleClubData>?[3];

    public BattleStatusData BattleStatusData { get; } = new();

    /// <summary>Those who are still in the round.</summary>
    public List<BattleClubData>? RemainingClubsData => BattleClubDatas[Remaining];
}
