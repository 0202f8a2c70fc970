using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;

namespace Felthaven.Server.Missions;

/// <summary>Brings the new day's missions and stamps to everybody who is here then.</summary>
sealed class Midnight : Passing
{
    public bool IsAwaited { get; set; }

    public static void Await(Work work)
    {
        Midnight midnight = work.Get<Midnight>();
        if (midnight.IsAwaited) return;
        midnight.IsAwaited = true;
        work.After(work.Now.Date.AddDays(1) - work.Now, Strike);
    }

    static void Strike(Work work)
    {
        work.Get<Midnight>().IsAwaited = false;
        foreach (Player player in work.PlayersHere.Select(work.PlayerOf))
        {
            player.Get<MissionList>().Tell((int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY);
            Attendance.Tell(player);
        }

        // Whoever comes later asks by himself.
        if (work.PlayersHere.Count > 0) Await(work);
    }
}
