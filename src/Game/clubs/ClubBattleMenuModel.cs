namespace Felthaven.Game.Clubs;

/// <summary>What the club battle knows.</summary>
public sealed class ClubBattleMenuModel : MenuModel<ClubBattleMenuModel>
{
    /// <summary>Row of the league that the club plays in.</summary>
    public int LeagueState { get; set; }
}
