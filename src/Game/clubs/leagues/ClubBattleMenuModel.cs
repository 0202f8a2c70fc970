namespace Felthaven.Game.Clubs.Leagues;

/// <summary>The battles between the clubs of a league. No message from the server fills this, so it keeps its initial values.</summary>
public sealed class ClubBattleMenuModel : MenuModel<ClubBattleMenuModel>
{
    const int Remaining = 2;

    /// <summary>How many clubs are in this round: 32, 16, 8, 4 or 2; 0 without a battle. Also the row in the table of leagues.</summary>
    public int LeagueState { get; set; }

    /// <summary>Three lists of clubs, each null until it is filled.</summary>
    public List<BattleClubData>?[] BattleClubDatas { get; } = new List<BattleClubData>?[3];

    public BattleStatusData BattleStatusData { get; } = new();

    /// <summary>Clubs that are still in the round.</summary>
    public List<BattleClubData>? RemainingClubsData => BattleClubDatas[Remaining];
}
