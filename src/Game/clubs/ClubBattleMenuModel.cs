namespace Felthaven.Game.Clubs;

/// <summary>What the club battle knows.</summary>
public sealed class ClubBattleMenuModel
{
    static ClubBattleMenuModel? instant;

    static ClubBattleMenuModel() => Stage.Ended += static () => instant = null;

    public static ClubBattleMenuModel Instant => instant ??= new ClubBattleMenuModel();

    /// <summary>Row of the league that the club plays in.</summary>
    public int LeagueState { get; set; }
}
