namespace Felthaven.Game.State;

/// <summary>What the player owns, as the server last told it.</summary>
public sealed class ProfileMoney
{
    public long Coin { get; set; }

    /// <summary>Diamonds.</summary>
    public int Cash { get; set; }

    public int PVPCoin { get; set; }
    public int Crystal { get; set; }

    /// <summary>Bronze, silver, rose gold, platinum. Empty until the server tells.</summary>
    public List<int> SlotCoin { get; set; } = [];

    /// <summary>2 once the tutorial is done, 16 the slot machine's.</summary>
    public int EventMask { get; set; }

    /// <summary>Coins that the player brought to the current match.</summary>
    public long MatchHavingCoin { get; set; }

    /// <summary>0 for what isn't counted here.</summary>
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
