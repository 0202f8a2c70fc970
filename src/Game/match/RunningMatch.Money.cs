namespace Felthaven.Game.Match;

/// <summary>Points, and the pot of rooms in which one plays for money; the server counts both.</summary>
public abstract partial class RunningMatch
{
    public void SetScore(long serialID, int score) => GetPlayerFromSerialID(serialID)?.SetCushionScore(score);

    /// <summary>A pot that grows is the shooter's loss; else he has been paid, by the other one and out of the pot.</summary>
    /// <param name="changeMoney">What has changed hands.</param>
    public void SetTableAndTakeMoney(long serialID, long tableMoney, long takeMoney, long otherMoney, long changeMoney)
    {
        if (!MatchHelper.IsBetting() || GetPlayerFromSerialID(serialID) is not { } player) return;
        Player other = players[1 - player.arrayIndex];
        long before = TableMoney;
        (TableMoney, player.takeMoney, other.takeMoney) = (tableMoney, takeMoney, otherMoney);
        if (tableMoney > before)
        {
            ShowMoneyOf(player);
            NotifyDisplayUI.Instant?.ShowCushion3TableMoneyEffect2(serialID, tableMoney - before);
        }
        else if (changeMoney > 0)
        {
            ShowMoneyOf(other);
            NotifyDisplayUI.Instant?.ShowCushion3TakeMoneyEffect2(serialID, changeMoney, tableMoneyReset: tableMoney < before);
        }
    }

    /// <summary>Back in a match: all sums stand where they were.</summary>
    protected void ShowMoney()
    {
        if (!MatchHelper.IsBetting()) return;
        InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        foreach (Player player in players) ShowMoneyOf(player);
    }

    static void ShowMoneyOf(Player player) => InGameUI.Instant?.GetPlayerUIComponent(player.arrayIndex).ChangeCushion3Money();
}
