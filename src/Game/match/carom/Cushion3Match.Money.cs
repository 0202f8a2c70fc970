namespace Felthaven.Game.Match.Carom;

/// <summary>Points, and the pot of rooms in which one plays for money; the server counts both.</summary>
public sealed partial class Cushion3Match
{
    public void SetScore(long serialID, int score) => GetPlayerFromSerialID(serialID)?.SetCushionScore(score);

    public void SetTableAndTakeMoney(long serialID, long tableMoney, long takeMoney, long otherMoney)
    {
        if (!MatchHelper.Is3CushionBettingRule() || GetPlayerFromSerialID(serialID) is not { } player) return;
        (TableMoney, player.takeMoney, players[1 - player.arrayIndex].takeMoney) = (tableMoney, takeMoney, otherMoney);
        ShowMoney();
    }

    void ShowMoney()
    {
        if (!MatchHelper.Is3CushionBettingRule()) return;
        InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        foreach (Player player in players) InGameUI.Instant?.GetPlayerUIComponent(player.arrayIndex).ChangeCushion3Money();
    }
}
