using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;
using Felthaven.Server.Rankings;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Missions;

/// <summary>At midnight, sends the new day's missions, goods, stamps and prizes to all players who are online.</summary>
sealed class Midnight : Passing
{
    const double MostHours = 10_000;

    const string Plan = "midnight";

    /// <summary>The midnight that is planned; one in the past if none is.</summary>
    public DateTime Next { get; set; }

    [Order("moves the server's clock on by some hours")]
    public static void Hours(Work work, double hours)
    {
        // More would overflow dates and timers, and end the server.
        if (hours is not (>= 0 and <= MostHours)) throw new FormatException($"0 to {MostHours} hours can pass at once.");
        work.Get<Midnight>().Next = default;
        work.WhenDone(() => work.Server.Ahead += TimeSpan.FromHours(hours));
        work.After(TimeSpan.Zero, Strike, Plan);
    }

    public static void Await(Work work)
    {
        Midnight midnight = work.Get<Midnight>();
        if (IsNear(midnight.Next, work.Now)) return;
        midnight.Next = work.Now.Date.AddDays(1);
        work.After(midnight.Next - work.Now, Strike, Plan);
    }

    /// <summary>
    /// Whether this midnight is still to come. One that is more than a day away doesn't count: the machine's clock was ahead when it was planned.
    /// </summary>
    static bool IsNear(DateTime midnight, DateTime now) => midnight > now && midnight - now <= TimeSpan.FromDays(1);

    static void Strike(Work work)
    {
        DateTime next = work.Get<Midnight>().Next;
        // The machine's clock was set back after this had been planned, as at the end of summer time.
        if (IsNear(next, work.Now))
        {
            work.After(next - work.Now, Strike, Plan);
            return;
        }

        RankingWeek.Now(work);
        work.ForPlayersHere(static player =>
        {
            // The league decides on the goods that the player may buy today.
            WeekEnd.Settle(player);
            player.Get<MissionList>().Tell((int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY);
            SaleList.Tell(player);
            Seasons.Tell(player);
            Attendance.Tell(player);
        });

        // With nobody online, the next home screen that opens plans the next midnight.
        if (work.PlayersHere.Count > 0) Await(work);
    }
}
