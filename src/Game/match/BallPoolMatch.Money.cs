namespace Felthaven.Game.Match;

/// <summary>Points, and the pot of rooms in which one plays for money; the server counts both.</summary>
public sealed partial class BallPoolMatch
{
    public void SetScore(long serialID, int score) => GetPlayerFromSerialID(serialID)?.SetCushionScore(score);

    public void SetTableAndTakeMoney(long serialID, long tableMoney, long takeMoney, long otherMoney)
    {
        if (!MatchHelper.Is8BallBettingRule() || GetPlayerFromSerialID(serialID) is not { } player) return;
        Player other = players[0] == player ? players[1] : players[0];
        TableMoney = tableMoney;
        player.takeMoney = takeMoney;
        other.takeMoney = otherMoney;
        InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        foreach (Player one in players) InGameUI.Instant?.GetPlayerUIComponent(one.arrayIndex).ChangeBall8Money();
    }
}
