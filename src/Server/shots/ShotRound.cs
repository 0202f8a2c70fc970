using Felthaven.Server.Accounts;
using Felthaven.Server.Friends;
using Felthaven.Server.Rankings;
using Felthaven.Server.World;

namespace Felthaven.Server.Shots;

/// <summary>The week in which shots are shared and liked. At its end the best of each game are chosen, and all else begins anew.</summary>
[StorageName("ShotWeek")]
public sealed class ShotRound : Entity
{
    const int BestOfGame = 3, RemovedAtOnce = 20;

    /// <summary>
    /// Shots whose likes of made-up players are counted in one step. At first there are fewer, so a small server needs no second one.
    /// </summary>
    const int CountedAtOnce = 50;

    /// <summary>The most shots of real players in a round. There is a limit because each recording takes up to 16 KB of the file.</summary>
    const int MostShots = 1000;

    /// <summary>From 1 on; 0 until somebody first asks for shots.</summary>
    public int Round { get; set; }

    public DateTime Began { get; set; }

    public DateTime Ends { get; set; }

    /// <summary>Serials of the best shots of the last round. The first one of each game has won.</summary>
    public List<long> Best { get; set; } = [];

    internal RankedShots Shots => new(Context, Round);

    /// <summary>Shots of the last round, and others that are to be removed.</summary>
    RankedShots Outdated => new(Context, Round - 1);

    public static ShotRound Current(RequestContext context)
    {
        ShotRound round = context.Get<ShotRound>();
        if (round.Round == 0 && !FormerRound.TakeOver(round)) round.Begin(Seasons.WeekEnd(context.Now).AddDays(-14));
        // A round that would go on beyond this week was begun while the machine's clock was ahead: it ends now.
        if (context.Now >= round.Ends || round.Ends > Seasons.WeekEnd(context.Today))
        {
            round.End(context.Now < round.Ends ? context.Now : round.Ends);
            round.Begin(Seasons.WeekEnd(context.Now).AddDays(-7));
        }

        round.CountLikes();
        round.ScheduleRemoval(Steps.Delay);
        return round;
    }

    [Command("ends the round of shared shots; the most liked become the best shots")]
    public static void EndShots(RequestContext context)
    {
        ShotRound round = Current(context);
        round.End(context.Now);
        round.Begin(context.Now);
    }

    [Command("has bots share this many more shots")]
    public static void ShareShots(RequestContext context, int amount) => FirstShots.Share(Current(context), amount);

    /// <summary>
    /// Takes shots that can't be read out of all lists, since every request for shots would fail at them. Called when the server starts:
    /// while it runs, no shot becomes unreadable.
    /// </summary>
    public static void LeaveOutUnreadable(RequestContext context)
    {
        ShotRound round = context.Get<ShotRound>();
        foreach (long shot in (long[])[.. round.Best, .. NumbersIn(round.Shots), .. NumbersIn(round.Outdated)])
        {
            if (context.DoOrSkip(shot, () => context.Get<SharedShot>(shot))) continue;
            round.Best.Remove(shot);
            context.Server.Entities.Scores.RemoveFromAll(RankedShots.Start, shot);
        }

        static IEnumerable<long> NumbersIn(RankedShots shots) => shots.All.Rows(0, int.MaxValue).Select(static row => row.Number);
    }

    /// <summary>
    /// Removes the shots of a player who deletes the account. One among the best of the last round stays there, but isn't shown.
    /// </summary>
    public static void Forget(Player player)
    {
        ShotRound round = Current(player.Context);
        foreach (long shot in round.Shots.OfPlayer(player.Serial).ToArray())
            round.Remove(player.Context.Get<SharedShot>(shot), round.Shots);
    }

    /// <summary>Lists the shots of a player who has changed country among those of the new one.</summary>
    public static void Move(Player player)
    {
        // Current would also begin or end a round, which a player who signs in for the first time needn't wait for.
        RankedShots shots = player.Context.Get<ShotRound>().Shots;
        foreach (long shot in shots.OfPlayer(player.Serial)) shots.Move(player.Context.Get<SharedShot>(shot), player.Account.Country);
    }

    /// <summary>Whether the shot is in this round, or among the best of the last one.</summary>
    public bool Has(long serial) => Shots.All.ScoreOf(serial) > 0 || Best.Contains(serial);

    public SharedShot? Find(long serial) => Has(serial) ? Context.Get<SharedShot>(serial) : null;

    /// <param name="player">The player who has shared the shot.</param>
    /// <param name="clip">The number that the player's client has given to it.</param>
    public SharedShot? Find(Player player, long clip) =>
        Shots.OfPlayer(player.Serial).Concat(Best).Select(Context.Get<SharedShot>)
            .FirstOrDefault(shot => shot.Player == player.Serial && shot.Clip == clip);

    /// <summary>
    /// If there are too many shots, the one with the fewest likes of real players is removed, and among equals the oldest.
    /// </summary>
    public void Add(SharedShot shot)
    {
        if (shot.Recording == "" && Shots.OfRealPlayers is { Count: >= MostShots } others)
        {
            int oldest = others.CountBefore(others[^1] with { Number = 0 });
            SharedShot removed = Context.Get<SharedShot>(others[oldest].Number);
            Shots.Remove(removed);
            Discard(removed.Number);
            ScheduleRemoval(Steps.Pause);
        }

        Enter(shot);
    }

    public bool IsBest(SharedShot shot) => Best.Contains(shot.Number);

    public bool HasWon(SharedShot shot) => Best.Find(other => Context.Get<SharedShot>(other).Game == shot.Game) == shot.Number;

    public int LikesOf(SharedShot shot) => IsBest(shot) ? shot.Likes : shot.LikesAt(Context.Now);

    /// <summary>Adds a shot to this round.</summary>
    internal void Enter(SharedShot shot)
    {
        shot.Country = Bot.Find(shot.Player)?.Country ?? Context.PlayerOf(shot.Player).Account.Country;
        Shots.Place(shot);
    }

    /// <summary>
    /// Schedules the removal of a shot that is in no list any more. To remove its recording at once would double the time that sharing
    /// takes.
    /// </summary>
    internal void Discard(long shot) => Outdated.Await(shot);

    void Begin(DateTime now)
    {
        Round++;
        (Began, Ends) = (now, Seasons.WeekEnd(now));
        FirstShots.Begin(this);
        ScheduleRemoval(Steps.Pause);
    }

    void End(DateTime now)
    {
        // The next round needs the lists of the last one. They are empty, unless the server ended soon after the last round.
        while (Outdated.All.Count > 0) RemoveSome();
        foreach (long shot in Best) Remove(Context.Get<SharedShot>(shot), Outdated);
        ScoreList all = Shots.All;
        SharedShot[] best =
        [
            .. all.Rows(0, all.Count).Select(row => Context.Get<SharedShot>(row.Number)).Where(shot => shot.Time <= now)
                .OrderByDescending(shot => shot.LikesAt(now)).ThenBy(static shot => shot.Number)
                .GroupBy(static shot => shot.Game)
                .SelectMany(game => game.Where(shot => FriendBook.Exists(Context, shot.Player)).Take(BestOfGame)),
        ];
        foreach (SharedShot shot in best)
        {
            shot.Likes = shot.LikesAt(now);
            Shots.Remove(shot);
        }

        Best = [.. best.Select(static shot => shot.Number)];
    }

    /// <summary>Counts new likes of made-up players, so that each shot stands where its likes put it.</summary>
    void CountLikes()
    {
        ScoreList all = Shots.All;
        for (int count = 0; all.Count > 0 && all[^1].Score <= Context.Now.Ticks; count++)
        {
            if (count == CountedAtOnce)
            {
                Context.After(Steps.Pause, static later => Current(later), "likes");
                return;
            }

            Shots.Place(Context.Get<SharedShot>(all[^1].Number));
        }
    }

    /// <summary>Removes some shots of the last round. There may be a thousand, which would keep players waiting.</summary>
    void RemoveSome()
    {
        ScoreList all = Outdated.All;
        for (int count = 0; count < RemovedAtOnce && all.Count > 0; count++) Remove(Context.Get<SharedShot>(all[^1].Number), Outdated);
        ScheduleRemoval(Steps.Pause);
    }

    /// <param name="shot">Any shot, also one that is in no list.</param>
    /// <param name="lists">Those of the shot's round.</param>
    void Remove(SharedShot shot, RankedShots lists)
    {
        lists.Remove(shot);
        Context.Remove(Context.Get<ShotRecord>(shot.Number));
        Context.Remove(shot);
    }

    void ScheduleRemoval(TimeSpan time)
    {
        if (Outdated.All.Count > 0) Context.After(time, static later => Current(later).RemoveSome(), "shots");
    }
}
