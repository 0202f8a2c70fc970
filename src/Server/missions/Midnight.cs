using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;
using Felthaven.Server.Gifts;
using Felthaven.Server.Mail;
using Felthaven.Server.Notices;
using Felthaven.Server.Rankings;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Missions;

/// <summary>When a day begins, sends its missions, goods, stamps, prizes and characters' skills to all players who are online.</summary>
sealed class Midnight : TransientEntity
{
    const double MostHours = 10_000;

    /// <summary>The last day that players have heard of.</summary>
    public DateTime Told { get; set; }

    [Command("moves the server's clock on by some hours")]
    public static void Hours(RequestContext context, double hours)
    {
        // More would overflow dates and timers, and end the server.
        if (hours is not (>= 0 and <= MostHours)) throw new FormatException($"0 to {MostHours} hours can pass at once.");
        context.WhenDone(() => context.Server.ClockOffset += TimeSpan.FromHours(hours));
        context.After(TimeSpan.Zero, Strike);
    }

    /// <summary>Schedules the end of the day, unless that is done already.</summary>
    public static void Await(RequestContext context)
    {
        Midnight midnight = context.Get<Midnight>();
        if (midnight.Told == default) midnight.Told = context.Today;
        context.At(context.Today.AddDays(1), Look, "midnight");
    }

    static void Look(RequestContext context)
    {
        if (context.Get<Midnight>().Told != context.Today) Strike(context);
        Await(context);
    }

    static void Strike(RequestContext context)
    {
        context.Get<Midnight>().Told = context.Today;
        RankingWeek.Now(context);
        context.ForOnlinePlayers(static player =>
        {
            // The league decides on the goods that the player may buy today.
            EndOfWeek.Settle(player);
            player.Get<MissionList>().Send((int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY);
            player.Characters.BeginDay();
            if (player.Context.Get<TestStore>().IsOpen) SpecialOffers.SendDeals(player);
            Events.Send(player);
            SaleList.Send(player);
            player.Get<Mailbox>().SendCount();
            Seasons.SendEnds(player);
            // If a wrong clock was set right, clients would count down to a time that is years away.
            player.Get<TimedGifts>().SendAll();
            Attendance.Send(player);
        });
    }
}
