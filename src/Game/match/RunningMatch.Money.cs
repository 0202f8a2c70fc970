namespace Felthaven.Game.Match;

/// <summary>The players' points, and the pot in rooms where they bet. In a match both come from the server.</summary>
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
    /// Shows who has paid whom. Has to be called before <see cref="SetScore"/>, while the old score is known: if only the pot has changed,
    /// the shooter has paid into it. With new points the shooter has been paid, by the opponent and out of the pot.
    /// </summary>
    /// <param name="changeMoney">Coins that were paid for this shot.</param>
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
            NotifyDisplayUI.Instant?.ShowCushion3TakeMoneyEffect2(
                serialID, changeMoney, tableMoneyReset: potChange != 0 && tableMoney == 0);
        }
    }

    /// <summary>Announces that a pool player has scored, and the points so far.</summary>
    public void AnnounceScore(long serialID)
    {
        if (GetPlayerFromSerialID(serialID) is not { } player) return;
        ShotResult = Say.Scores(MatchHelper.NameOf(player));
        ShotStory = Say.PointsSoFar(player.CushionScore);
        NotifyDisplayUI.Instant?.PlayShotResult(player.CushionScore);
    }

    /// <summary>Shows the pot and both players' coins, when a player returns to a match or a stored shot begins.</summary>
    protected void ShowMoney()
    {
        if (!MatchHelper.IsBetting()) return;
        InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        foreach (Player player in players) ShowMoneyOf(player);
    }

    static void ShowMoneyOf(Player player) => InGameUI.Instant?.GetPlayerUIComponent(player.arrayIndex).ChangeCushion3Money();
}
