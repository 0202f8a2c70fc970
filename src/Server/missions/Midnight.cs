using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;
using Felthaven.Server.Rankings;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Missions;

/// <summary>When a day begins, sends its missions, goods, stamps and prizes to all players who are online.</summary>
sealed class Midnight : Passing
{
    const double MostHours = 10_000;

    /// <summary>
    /// Short, because a single timer until midnight would end too late if summer time begins, somebody sets the machine's clock, or the machine sleeps.
    /// </summary>
    static readonly TimeSpan betweenLooks = TimeSpan.FromMinutes(1);

    /// <summary>The last day that players have heard of.</summary>
    public DateTime Told { get; set; }

    [Order("moves the server's clock on by some hours")]
    public static void Hours(Work work, double hours)
    {
        // More would overflow dates and timers, and end the server.
        if (hours is not (>= 0 and <= MostHours)) throw new FormatException($"0 to {MostHours} hours can pass at once.");
        work.WhenDone(() => work.Server.Ahead += TimeSpan.FromHours(hours));
        work.After(TimeSpan.Zero, Strike);
    }

    /// <summary>Plans the next look at the clock, unless there is a plan already.</summary>
    public static void Await(Work work)
    {
        Midnight midnight = work.Get<Midnight>();
        if (midnight.Told == default) midnight.Told = work.Today;
        TimeSpan rest = work.Today.AddDays(1) - work.Now;
        work.After(rest < betweenLooks ? rest : betweenLooks, Look, "midnight");
    }

    static void Look(Work work)
    {
        if (work.Get<Midnight>().Told != work.Today) Strike(work);
        Await(work);
    }

    static void Strike(Work work)
    {
        work.Get<Midnight>().Told = work.Today;
        RankingWeek.Now(work);
        work.ForPlayersHere(static player =>
        {
            // The league decides on the goods that the player may buy today.
            WeekEnd.Settle(player);
            player.Get<MissionList>().Tell((int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY);
            SaleList.Tell(player);
            Seasons.Tell(player);
            // If a wrong clock was set right, clients would count down to a time that is years away.
            player.Get<TimedGifts>().TellAll();
            Attendance.Tell(player);
        });
    }
}
