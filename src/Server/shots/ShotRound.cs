using Felthaven.Server.Friends;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Shots;

/// <summary>The week in which shots are shared and liked. At its end the best of each game are chosen, and all else begins anew.</summary>
[KeptAs("ShotRound")]
public sealed class ShotRound : Kept
{
    const int BestOfGame = 3, RemovedAtOnce = 20;

    /// <summary>The most shots of real players in a round. There is a limit because the whole list is read and written with each like.</summary>
    const int MostShots = 1000;

    /// <summary>From 1 on; 0 until somebody first asks for shots.</summary>
    public int Round { get; set; }

    public DateTime Began { get; set; }

    public DateTime Ends { get; set; }

    public List<SharedShot> Shots { get; set; } = [];

    /// <summary>The best shots of the last round. The first one of each game has won.</summary>
    public List<SharedShot> Best { get; set; } = [];

    /// <summary>Serials of shots from earlier rounds whose recordings haven't been removed yet.</summary>
    public List<long> Outdated { get; set; } = [];

    /// <summary>Shots that have appeared by now.</summary>
    internal IEnumerable<SharedShot> Visible => Shots.Where(shot => shot.Time <= Work.Now);

    public static ShotRound Current(Work work)
    {
        ShotRound round = work.Get<ShotRound>();
        round.PlanRest(Steps.Delay);
        if (round.Round == 0) round.Begin(Seasons.WeekEnd(work.Now).AddDays(-14));
        // A round that would go on beyond this week was begun while the machine's clock was ahead: it ends now.
        if (work.Now < round.Ends && round.Ends <= Seasons.WeekEnd(work.Now).AddDays(1)) return round;
        round.End(work.Now < round.Ends ? work.Now : round.Ends);
        round.Begin(Seasons.WeekEnd(work.Now).AddDays(-7));
        return round;
    }

    [Order("ends the round of shared shots; the most liked become the best shots")]
    public static void EndShots(Work work)
    {
        ShotRound round = Current(work);
        round.End(work.Now);
        round.Begin(work.Now);
    }

    [Order("has bots share this many more shots")]
    public static void ShareShots(Work work, int amount) => FirstShots.Share(Current(work), amount);

    public SharedShot? Find(long serial) => Shots.Find(shot => shot.Serial == serial) ?? Best.Find(shot => shot.Serial == serial);

    /// <summary>Removes the shots of a player who deletes the account. One among the best of the last round stays there, but isn't shown.</summary>
    public static void Forget(Player player)
    {
        ShotRound round = Current(player.Work);
        foreach (SharedShot shot in round.Shots.FindAll(shot => shot.Player == player.Serial)) round.Remove(shot);
    }

    /// <summary>If there are too many shots, the one with the fewest likes is removed, and among equals the oldest.</summary>
    public void Add(SharedShot shot)
    {
        SharedShot[] others = [.. Shots.Where(static other => other.Recording == "")];
        if (others.Length >= MostShots) Remove(others.MinBy(static other => (other.Likes, other.Serial))!);
        Shots.Add(shot);
    }

    public bool HasWon(SharedShot shot) => Best.Find(other => other.Game == shot.Game) == shot;

    public int LikesOf(SharedShot shot) => Best.Contains(shot) ? shot.Likes : shot.Likes + Applause(shot, Work.Now);

    /// <summary>Likes of made-up players. They come quickly while a shot is new, then more slowly.</summary>
    static int Applause(SharedShot shot, DateTime now) => (int)(Math.Sqrt(Math.Max(0, (now - shot.Time).TotalHours)) * (1 + (shot.Serial % 5)));

    void Begin(DateTime now)
    {
        Round++;
        (Began, Ends) = (now, Seasons.WeekEnd(now));
        FirstShots.Begin(this);
    }

    void End(DateTime now)
    {
        SharedShot[] before = [.. Best, .. Shots];
        foreach (SharedShot shot in Shots) shot.Likes += Applause(shot, now);
        Best =
        [
            .. Shots.Where(shot => shot.Time <= now).OrderByDescending(static shot => shot.Likes).ThenBy(static shot => shot.Serial)
                .GroupBy(static shot => shot.Game).SelectMany(game => game.Where(shot => FriendBook.Exists(Work, shot.Player)).Take(BestOfGame)),
        ];
        Shots = [];
        Outdated.AddRange(before.Except(Best).Where(static shot => shot.Recording == "").Select(static shot => shot.Serial));
        RemoveSome();
    }

    /// <summary>Removes the recordings of some former shots. There may be a thousand, which would keep players waiting.</summary>
    void RemoveSome()
    {
        foreach (long shot in Outdated.Take(RemovedAtOnce)) Work.Remove(Work.Get<ShotRecord>(shot));
        Outdated.RemoveRange(0, Math.Min(RemovedAtOnce, Outdated.Count));
        PlanRest(Steps.Pause);
    }

    void PlanRest(TimeSpan time)
    {
        if (Outdated.Count > 0) Work.After(time, static later => Current(later).RemoveSome(), "shots");
    }

    void Remove(SharedShot shot)
    {
        Shots.Remove(shot);
        Work.Remove(Work.Get<ShotRecord>(shot.Serial));
    }
}
