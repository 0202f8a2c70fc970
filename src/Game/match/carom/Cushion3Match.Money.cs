namespace Felthaven.Game.Match.Carom;

/// <summary>Points, and the pot of rooms in which one plays for money; the server counts both.</summary>
public sealed partial class Cushion3Match
{
    public void SetScore(long serialID, int score) => GetPlayerFromSerialID(serialID)?.SetCushionScore(score);

    /// <summary>Comes before the new score: what a player pays without a point goes into the pot.</summary>
    /// <param name="changeMoney">What has changed hands.</param>
    public void SetTableAndTakeMoney(long serialID, int score, long tableMoney, long takeMoney, long otherMoney, long changeMoney)
    {
        if (!MatchHelper.Is3CushionBettingRule() || isRaceMatch || GetPlayerFromSerialID(serialID) is not { } player) return;
        Player other = players[1 - player.arrayIndex];
        long before = TableMoney;
        (TableMoney, player.takeMoney, other.takeMoney) = (tableMoney, takeMoney, otherMoney);
        if (tableMoney != before && score == player.CushionScore)
        {
            ShowMoneyOf(player);
            if (tableMoney < 1) InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
            else NotifyDisplayUI.Instant?.ShowCushion3TableMoneyEffect2(serialID, Math.Abs(tableMoney - before));
        }
        else if (score > 0)
        {
            ShowMoneyOf(other);
            NotifyDisplayUI.Instant?.ShowCushion3TakeMoneyEffect2(serialID, changeMoney, tableMoneyReset: tableMoney != before && tableMoney == 0);
        }
    }

    /// <summary>Back in a match: all sums stand where they were.</summary>
    void ShowMoney()
    {
        if (!MatchHelper.Is3CushionBettingRule()) return;
        InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        foreach (Player player in players) ShowMoneyOf(player);
    }

    static void ShowMoneyOf(Player player) => InGameUI.Instant?.GetPlayerUIComponent(player.arrayIndex).ChangeCushion3Money();
}
