namespace Felthaven.Game.Match;

/// <summary>Points, and the pot of rooms in which one plays for money; the server counts both.</summary>
public abstract partial class RunningMatch
{
    public void SetScore(long serialID, int score)
    {
        if (GetPlayerFromSerialID(serialID) is not { } player) return;
        player.SetCushionScore(score);
        ShotRecordManager.Instant.SaveScore(serialID, player.CushionScore);
        if (isRaceMatch) CountRacer(player);
    }

    /// <summary>
    /// Comes before <see cref="SetScore"/>: where only the pot has changed, the shooter has paid into it. With new points he has
    /// been paid, by the other one and out of the pot.
    /// </summary>
    /// <param name="changeMoney">What has changed hands.</param>
    public void SetTableAndTakeMoney(long serialID, int score, long tableMoney, long takeMoney, long otherMoney, long changeMoney)
    {
        if (!MatchHelper.IsBetting() || GetPlayerFromSerialID(serialID) is not { } player) return;
        ShotRecordManager.Instant.SaveTableAndTakeMoney(serialID, score, tableMoney, takeMoney, otherMoney, changeMoney);
        Player other = players[1 - player.arrayIndex];
        long potChange = tableMoney - TableMoney;
        (TableMoney, player.takeMoney, other.takeMoney) = (tableMoney, takeMoney, otherMoney);
        if (potChange != 0 && score == player.CushionScore)
        {
            ShowMoneyOf(player);
            if (tableMoney > 0) NotifyDisplayUI.Instant?.ShowCushion3TableMoneyEffect2(serialID, Math.Abs(potChange));
            else InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        }
        else if (changeMoney > 0 && score > 0)
        {
            ShowMoneyOf(other);
            NotifyDisplayUI.Instant?.ShowCushion3TakeMoneyEffect2(serialID, changeMoney, tableMoneyReset: potChange != 0 && tableMoney == 0);
        }
    }

    /// <summary>Somebody has been paid for what he potted.</summary>
    public void TellScore(long serialID)
    {
        if (GetPlayerFromSerialID(serialID) is not { } player) return;
        ShotResult = Say.Scores(MatchHelper.NameOf(player));
        ShotStory = Say.PointsSoFar(player.CushionScore);
        NotifyDisplayUI.Instant?.PlayShotResult(player.CushionScore);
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
