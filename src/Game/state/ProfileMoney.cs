namespace Felthaven.Game.State;

/// <summary>The player's money, as the server last sent it.</summary>
public sealed class ProfileMoney
{
    public long Coin { get; set; }

    /// <summary>Diamonds.</summary>
    public int Cash { get; set; }

    public int PVPCoin { get; set; }
    public int Crystal { get; set; }

    /// <summary>Amounts of the bronze, silver, rose gold and platinum coins for slot machines. Empty until the server sends them.</summary>
    public List<int> SlotCoin { get; set; } = [];

    /// <summary>Bits for what the player has finished or seen, among them 2 for the tutorial and 16 for that of the slot machine.</summary>
    public int EventMask { get; set; }

    /// <summary>Coins that the player brought to the current match.</summary>
    public long MatchHavingCoin { get; set; }

    /// <summary>The player's amount of a currency; 0 for those that aren't stored here.</summary>
    public long Of(ServerMoneyType currency) => currency switch
    {
        ServerMoneyType.Gold => Coin,
        ServerMoneyType.Diamond => Cash,
        ServerMoneyType.Crystal => Crystal,
        ServerMoneyType.BattleCoin => PVPCoin,
        >= ServerMoneyType.Bronze and <= ServerMoneyType.Platinum => SlotCoin.ElementAtOrDefault(currency - ServerMoneyType.Bronze),
        _ => 0,
    };
}
