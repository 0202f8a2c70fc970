using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Gifts;

/// <summary>What a player gets every few hours.</summary>
[StorageName("TimedGifts")]
public sealed class TimedGifts : PlayerPart
{
    const int FreeCoins = 0;
    const int FreeCoinsRow = 1001;
    const int Chest = 1;
    const int ChestRow = 1002;

    /// <summary>When each gift will be ready, by its row; 0 for one that is.</summary>
    public Dictionary<int, long> Ready { get; set; } = [];

    [Command("makes a player's free coins and free chest ready now")]
    public static void GiftsReady(RequestContext _, Player player)
    {
        TimedGifts gifts = player.Get<TimedGifts>();
        gifts.Ready.Clear();
        gifts.SendAll();
    }

    public static int FreeBox(RequestContext context) => context.Row<BS_TIME_EVENT>(ChestRow).Param1;

    public void SendAll()
    {
        Send(FreeCoins, FreeCoinsRow, isTaken: false);
        Send(Chest, ChestRow, isTaken: false);
    }

    [Answers]
    public static void Take(RequestContext context, rq_time_event asked)
    {
        TimedGifts gifts = context.Player.Get<TimedGifts>();
        if (asked.timeEventType == FreeCoins) gifts.TakeFreeCoins();
        else if (asked.timeEventType == Chest) gifts.TakeChest();
        else if (asked.timeEventType == SpecialOffers.DailyDeals) SpecialOffers.SendDeals(context.Player);
    }

    void TakeFreeCoins()
    {
        if (Take(FreeCoins, FreeCoinsRow)) Owner.Purse.Gold += Owner.League.vipFreecoin;
    }

    void TakeChest()
    {
        if (!Take(Chest, ChestRow)) return;
        // The chest is sent last: the client opens it on arrival, and has to know before when the next one comes.
        Context.NextBatch();
        Owner.Boxes.Add(FreeBox(Context), 1);
    }

    bool Take(int type, int row)
    {
        bool isReady = Rest(row) == 0;
        if (isReady) Ready[row] = Context.Seconds + Context.Row<BS_TIME_EVENT>(row).ExpireTime;
        Send(type, row, isReady);
        return isReady;
    }

    /// <summary>
    /// Seconds until the gift is ready. Never more than its usual time, even if the machine's clock was ahead when the last one was taken.
    /// </summary>
    long Rest(int row)
    {
        long ready = Math.Min(Ready.GetValueOrDefault(row), Context.Seconds + Context.Row<BS_TIME_EVENT>(row).ExpireTime);
        // Once the game has heard that a gift is ready, it offers it even if the clock is set back, as at the end of summer time.
        Ready[row] = ready > Context.Seconds ? ready : 0;
        return Math.Max(0, ready - Context.Seconds);
    }

    void Send(int type, int row, bool isTaken) =>
        Owner.Send(new rs_time_event { result = isTaken ? 1 : 0, timeEventType = type, timeEventIndex = row, remainTime = Rest(row) });
}
