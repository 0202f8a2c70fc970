using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Orders;

namespace Felthaven.Server.Gifts;

/// <summary>What a player gets every few hours.</summary>
public sealed class TimedGifts : PlayerPart
{
    const int FreeCoins = 0;
    const int FreeCoinsRow = 1001;
    const int Chest = 1;
    const int ChestRow = 1002;

    /// <summary>When each gift is ready, by its row.</summary>
    public Dictionary<int, long> Ready { get; set; } = [];

    [Order("lets a player take his free coins and his chest now")]
    public static void GiftsReady(Work _, Player player)
    {
        TimedGifts gifts = player.Get<TimedGifts>();
        gifts.Ready.Clear();
        gifts.TellAll();
    }

    public void TellAll()
    {
        Tell(FreeCoins, FreeCoinsRow, isTaken: false);
        Tell(Chest, ChestRow, isTaken: false);
    }

    [Answers]
    public static void Take(Work work, rq_time_event asked)
    {
        // The chest comes with its contents; until then it says how long it takes.
        TimedGifts gifts = work.Player.Get<TimedGifts>();
        if (asked.timeEventType == FreeCoins) gifts.TakeFreeCoins();
        else gifts.Tell(Chest, ChestRow, isTaken: false);
    }

    void TakeFreeCoins()
    {
        bool isReady = Rest(FreeCoinsRow) == 0;
        if (isReady)
        {
            Purse purse = Owner.Purse;
            purse.Gold += Work.Row<BS_LEAGUE_VIP>(purse.Grade - 100).vipFreecoin;
            Ready[FreeCoinsRow] = Work.Seconds + Work.Row<BS_TIME_EVENT>(FreeCoinsRow).ExpireTime;
        }

        Tell(FreeCoins, FreeCoinsRow, isReady);
    }

    long Rest(int row) => Math.Max(0, Ready.GetValueOrDefault(row) - Work.Seconds);

    void Tell(int type, int row, bool isTaken) =>
        Owner.Tell(new rs_time_event { result = isTaken ? 1 : 0, timeEventType = type, timeEventIndex = row, remainTime = Rest(row) });
}
