using Felthaven.Core.Data.Records;
using Felthaven.Server.Chat;
using Felthaven.Server.Cues;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>What a player has bought in the shop, and can buy there.</summary>
[StorageName("Customer")]
public sealed class Customer : PlayerPart
{
    const int GoodsADay = 4;
    const int Unlimited = 999;

    /// <summary>The day that <see cref="Today"/> and <see cref="Goods"/> belong to.</summary>
    public DateTime Day { get; set; }

    /// <summary>How often the player has bought each row of the shop today.</summary>
    public Dictionary<int, int> Today { get; set; } = [];

    /// <summary>How often the player has ever bought each row of the shop.</summary>
    public Dictionary<int, int> Ever { get; set; } = [];

    /// <summary>Rows of the daily goods that are on sale.</summary>
    public List<int> Goods { get; set; } = [];

    /// <summary>When the next free chest is ready, in seconds as messages carry them.</summary>
    public long ChestReady { get; set; }

    public IEnumerable<Offer> Offers()
    {
        BeginDay();
        return Context.Data.Tables.Rows<BS_SHOPTABLE>().Where(IsOnSale).Select(Offer);
    }

    /// <summary>Null for what isn't on sale.</summary>
    public Offer? Find(int row)
    {
        BeginDay();
        return Context.Data.Tables.FindData<BS_SHOPTABLE>(row) is { } found && IsOnSale(found) ? Offer(found) : null;
    }

    /// <summary>Counts a purchase, which changes the offer.</summary>
    public void Note(BS_SHOPTABLE row, int amount)
    {
        Today[row.index] = Today.GetValueOrDefault(row.index) + amount;
        Ever[row.index] = Ever.GetValueOrDefault(row.index) + amount;
        if (row.shop_Type == ESHOP_SHOP_TYPE.CHEST) ChestReady = Context.Seconds + row.shop_Param_2;
    }

    /// <summary>Puts the next daily goods on sale. They follow the order of the table, so that each comes round again.</summary>
    public void RenewGoods()
    {
        Assortment assortment = Context.Get<Assortment>();
        int[] all =
            [.. Context.Data.Tables.Rows<BS_SHOPTABLE>().Where(row => IsDailyGood(row) && assortment.Holds(row)).Select(row => row.index)];
        int next = Array.IndexOf(all, Goods.LastOrDefault()) + 1;
        Goods = [.. all[next..].Concat(all[..next]).Take(GoodsADay)];
        foreach (int good in Goods) Today.Remove(good);
    }

    static bool IsDailyGood(BS_SHOPTABLE row) => row is { shop_Group: ESHOP_SHOP_GROUP.DAILY, shop_Type: not ESHOP_SHOP_TYPE.DAILY_RENEW };

    void BeginDay()
    {
        if (Day == Context.Today) return;
        Day = Context.Today;
        Today.Clear();
        RenewGoods();
    }

    bool IsOnSale(BS_SHOPTABLE row) => Context.Get<Assortment>().Holds(row) && row.shop_Group switch
    {
        ESHOP_SHOP_GROUP.DAILY => !IsDailyGood(row) || Goods.Contains(row.index),
        ESHOP_SHOP_GROUP.DAILYDEAL => SpecialOffers.DealsOf(Context).Param1 - row.index is 0 or 1,
        _ => true,
    };

    Offer Offer(BS_SHOPTABLE row)
    {
        long midnight = (long)(Day.AddDays(1) - Context.Now).TotalSeconds;
        int left = LeftOf(row);
        long period = row.shop_Group == ESHOP_SHOP_GROUP.DAILYDEAL && left == 0 ? midnight : PeriodOf(row);
        Assortment assortment = Context.Get<Assortment>();
        long renewal = row.shop_Type == ESHOP_SHOP_TYPE.CUE ? assortment.TurnOf(row) : row.shop_DailyBuy > 0 ? midnight : 0;
        int version = Ever.GetValueOrDefault(row.index);
        // At midnight new goods come by themselves. Players who agree only then, to renew the old ones, mustn't pay for it.
        if (row.shop_Type == ESHOP_SHOP_TYPE.DAILY_RENEW) version += Day.DayOfYear;
        return new(row, version, left, MostOf(row), renewal, period, assortment.DiscountOf(row));
    }

    int LeftOf(BS_SHOPTABLE row) => row.shop_Type switch
    {
        // A cue can be had on trial once, and isn't sold to a player who owns it.
        ESHOP_SHOP_TYPE.CUE when PeriodOf(row) > 0 => Ever.ContainsKey(row.index) || Owns(row.shop_CueIndex) ? 0 : 1,
        ESHOP_SHOP_TYPE.CUE => Owns(row.shop_CueIndex) ? 0 : 1,
        ESHOP_SHOP_TYPE.MESSAGEPACK => Owner.MessagePacks.All.Exists(pack => pack.Index == row.shop_MessagePackIndex) ? 0 : 1,
        ESHOP_SHOP_TYPE.CHEST => PeriodOf(row) == 0 ? 1 : 0,
        _ when row.shop_DailyBuy > 0 => Math.Max(0, MostOf(row) - Today.GetValueOrDefault(row.index)),
        _ => Unlimited,
    };

    /// <summary>Purchases allowed a day. Higher leagues get more, except for cues, message packs and chests.</summary>
    int MostOf(BS_SHOPTABLE row) =>
        row.shop_DailyBuy == 0 || row.shop_Type is ESHOP_SHOP_TYPE.CUE or ESHOP_SHOP_TYPE.MESSAGEPACK or ESHOP_SHOP_TYPE.CHEST
            ? row.shop_DailyBuy
            : row.shop_DailyBuy + Owner.League.vipDailyCount;

    bool Owns(int cue) => Owner.Cues.All.Exists(own => own.Index == cue && own.Ends == 0);

    long PeriodOf(BS_SHOPTABLE row) => row.shop_Type switch
    {
        ESHOP_SHOP_TYPE.CUE => row.shop_Param_2,
        ESHOP_SHOP_TYPE.CHEST => RestOfChest(row.shop_Param_2),
        _ => 0,
    };

    /// <summary>
    /// Seconds until the next free chest is ready. Never more than its usual time, even if the machine's clock was ahead when the last one
    /// was taken.
    /// </summary>
    long RestOfChest(long longest)
    {
        ChestReady = Math.Min(ChestReady, Context.Seconds + longest);
        // A chest that the game offers stays ready, even if the clock is set back.
        if (ChestReady <= Context.Seconds) ChestReady = 0;
        return Math.Max(0, ChestReady - Context.Seconds);
    }
}
