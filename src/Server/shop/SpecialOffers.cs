using Felthaven.Core.Data.Records;
using Felthaven.Server.Notices;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>What is only sold for a time, for real money: packages until the week ends, and each day two deals.</summary>
static class SpecialOffers
{
    public const int DailyDeals = 3;

    /// <summary>Those that the player can buy now; the game greets him with them.</summary>
    public static IEnumerable<Events.Event> PackagesFor(Player player)
    {
        DateTime today = player.Work.Now.Date;
        DateTime monday = today.AddDays(-(((int)today.DayOfWeek + 6) % 7));
        return player.Customer.Offers()
            .Where(static offer => offer is { Row.shop_Group: ESHOP_SHOP_GROUP.PROMOTION, Left: > 0 })
            .Select(offer => Events.PackageOf(offer, player.Work.PictureLink(offer.Row.shop_PackImage), monday, monday.AddDays(7)));
    }

    /// <summary>The row that names them. They take turns, and change at midnight.</summary>
    public static BS_TIME_EVENT DealsOf(Work work)
    {
        BS_TIME_EVENT[] deals = [.. work.Data.Tables.Rows<BS_TIME_EVENT>().Where(static row => row.EvenType == TimeEventType.Event_Daily)];
        return deals[(int)(work.Now.Ticks / TimeSpan.TicksPerDay % deals.Length)];
    }

    /// <summary>Without a store they are over.</summary>
    public static void TellDeals(Player player)
    {
        Work work = player.Work;
        player.Tell(new rs_time_event
        {
            timeEventType = DailyDeals,
            timeEventIndex = DealsOf(work).index,
            remainTime = work.Get<TestStore>().IsOpen ? (long)(work.Now.Date.AddDays(1) - work.Now).TotalSeconds : 0,
        });
    }
}
