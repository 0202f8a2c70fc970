using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Missions;

/// <summary>Brings the new day's missions to everybody who is here then.</summary>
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
        foreach (long player in work.PlayersHere) work.PlayerOf(player).Get<MissionList>().Tell((int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY);
        // Whoever comes later asks by himself.
        if (work.PlayersHere.Count > 0) Await(work);
    }
}
