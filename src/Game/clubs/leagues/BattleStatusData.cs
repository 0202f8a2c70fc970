namespace Felthaven.Game.Clubs.Leagues;

/// <summary>How the player's club does in the battle of its league.</summary>
public class BattleStatusData
{
    public List<BattleClubData> LastWeekBattleWinner { get; } = [];

    /// <summary>What the player has added to the score of the club.</summary>
    public int MyScore { get; set; }
}
