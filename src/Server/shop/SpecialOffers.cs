using Felthaven.Core.Data.Records;
using Felthaven.Server.Notices;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>Offers for real money that end soon: packages until the end of the week, and two deals each day.</summary>
static class SpecialOffers
{
    public const int DailyDeals = 3;

    /// <summary>Packages that the player can buy now; the client shows them after the login.</summary>
    public static IEnumerable<Events.Event> PackagesFor(Player player)
    {
        DateTime today = player.Context.Today;
        DateTime monday = today.AddDays(-(((int)today.DayOfWeek + 6) % 7));
        return player.Customer.Offers()
            .Where(static offer => offer is { Row.shop_Group: ESHOP_SHOP_GROUP.PROMOTION, Left: > 0 })
            .Select(offer => Events.PackageOf(offer, player.Context.PictureLink(offer.Row.shop_PackImage), monday, monday.AddDays(7)));
    }

    /// <summary>The row for today's deals. The rows take turns, and change at midnight.</summary>
    public static BS_TIME_EVENT DealsOf(RequestContext context)
    {
        BS_TIME_EVENT[] deals =
            [.. context.Data.Tables.Rows<BS_TIME_EVENT>().Where(static row => row.EvenType == TimeEventType.Event_Daily)];
        return deals[(int)(context.Today.Ticks / TimeSpan.TicksPerDay % deals.Length)];
    }

    /// <summary>Sends the day's deals; without a store, as if they were over.</summary>
    public static void SendDeals(Player player)
    {
        RequestContext context = player.Context;
        player.Send(new rs_time_event
        {
            timeEventType = DailyDeals,
            timeEventIndex = DealsOf(context).index,
            remainTime = context.Get<TestStore>().IsOpen ? (long)(context.Today.AddDays(1) - context.Now).TotalSeconds : 0,
        });
    }
}
