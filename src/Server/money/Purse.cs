using Felthaven.Core.Data;

namespace Felthaven.Server.Money;

/// <summary>
/// All balances of a player, with level, experience and league. No balance can go below 0: a request that takes more is refused as a whole.
/// Changes are sent to the player automatically.
/// </summary>
[StorageName("Purse")]
public sealed class Purse : PlayerPart
{
    public long Gold { get; set => field = Enough(value, Refusal.CoinsShort); }

    public int Diamonds { get; set => field = (int)Enough(value, Refusal.DiamondsShort); }

    public int Crystals { get; set => field = (int)Enough(value, Refusal.CoinsShort); }

    public int PvpCoins { get; set => field = (int)Enough(value, Refusal.PvpCoinsShort); }

    /// <summary>For the slot machines: bronze, silver, rose gold, platinum.</summary>
    public int[] SlotCoins { get; set; } = new int[4];

    /// <summary>Earned for the player's club.</summary>
    public int ClubPoints { get; set; }

    public int Level { get; set; } = 1;

    public int Experience { get; set; }

    /// <summary>The league, from 101 on.</summary>
    public int Grade { get; set; } = 101;

    /// <summary>Experience that waits to be spent on cues.</summary>
    public long StockedExperience { get; set; }

    /// <summary>A negative amount takes money.</summary>
    public void Add(ServerMoneyType money, long amount)
    {
        switch (money)
        {
            case ServerMoneyType.Gold: Gold += amount; break;
            case ServerMoneyType.Diamond: Diamonds += (int)amount; break;
            case ServerMoneyType.Crystal: Crystals += (int)amount; break;
            case ServerMoneyType.BattleCoin: PvpCoins += (int)amount; break;
            case ServerMoneyType.ClubPoint: ClubPoints = (int)Enough(ClubPoints + amount, Refusal.GoodsShort); break;
            case >= ServerMoneyType.Bronze and <= ServerMoneyType.Platinum:
                ref int coins = ref SlotCoins[money - ServerMoneyType.Bronze];
                coins = (int)Enough(coins + amount, Refusal.CoinsShort);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(money), money, "No purse holds this.");
        }
    }

    protected internal override Response UpdateMessage() => new rs_user_update
    {
        cash = Diamonds,
        coin = Gold,
        crystal = Crystals,
        battleCoin = PvpCoins,
        slotCoin = [.. SlotCoins],
        grade = Grade,
        lv = Level,
        exp = Experience,
        expStock = StockedExperience,
    };

    static long Enough(long amount, Refusal otherwise) => amount >= 0 ? amount : throw new RefusedException(otherwise);
}
