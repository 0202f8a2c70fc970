using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Friends;
using Felthaven.Server.Money;
using Felthaven.Server.World;

namespace Felthaven.Server.Rankings;

/// <summary>
/// A week of the rankings: who plays in which league, and what has been won. The winnings of made-up players are computed; their leagues are stored,
/// because real players may have pushed them up or down.
/// </summary>
[KeptAs("RankingWeek")]
public sealed class RankingWeek : Kept
{
    const int Lowest = 101, Leagues = 7, DaysOfWeek = 7, WeeksForLeague = 6;

    /// <summary>
    /// Made-up players in the highest league at first. Each week ten come up, and all from rank 200 on go down: ten as well.
    /// </summary>
    const int InHighest = 209;

    /// <summary>Serials of made-up players by league, the lowest league first.</summary>
    public List<List<long>> MadeUp { get; set; } = [];

    public Dictionary<long, Winner> Winners { get; set; } = [];

    DateTime Begins => BeginOf(Number);

    static DateTime BeginOf(long week) => DateTime.MinValue.AddDays(week * DaysOfWeek);

    /// <summary>The current week. If it has just begun, the week before is closed first.</summary>
    public static RankingWeek Now(Work work)
    {
        // Day 0 was a Monday, so weeks begin on Mondays.
        int now = (int)(work.Now - DateTime.MinValue).TotalDays / DaysOfWeek;
        Calendar calendar = work.Get<Calendar>();
        calendar.FollowClock(now);
        // If nobody has asked for rankings for several weeks, only the last of these weeks is created: clients look back no further.
        for (int next = Math.Max(calendar.Week + 1, now - 1); next <= now; next++)
        {
            work.Get<RankingWeek>(next).MadeUp = calendar.Week == 0 ? AtFirst(next) : work.Get<RankingWeek>(calendar.Week).Close(next);
            if (calendar.Before != 0) work.Remove(work.Get<RankingWeek>(calendar.Before));
            (calendar.Before, calendar.Week) = (calendar.Week, next);
        }

        return work.Get<RankingWeek>(calendar.Week);
    }

    /// <summary>The week before the current one.</summary>
    public static RankingWeek Last(Work work)
    {
        Now(work);
        return work.Get<RankingWeek>(work.Get<Calendar>().Before);
    }

    /// <summary>Removes a player who deletes the account.</summary>
    internal static void Forget(Player player)
    {
        Now(player.Work).Winners.Remove(player.Serial);
        Last(player.Work).Winners.Remove(player.Serial);
    }

    /// <summary>Share of the week that has passed at this time, from 0 to 1.</summary>
    public double PassedAt(DateTime time) => Math.Clamp((time - Begins).TotalDays / DaysOfWeek, 0, 1);

    /// <summary>A real player's entry for this week, created if there is none yet.</summary>
    internal Winner Enter(Player player)
    {
        if (!Winners.TryGetValue(player.Serial, out Winner? winner)) Winners[player.Serial] = winner = new() { Grade = player.Purse.Grade };
        winner.Country = player.Account.Country;
        return winner;
    }

    /// <summary>Ranks a player who has changed country among the players there.</summary>
    internal void Move(Player player)
    {
        if (Winners.TryGetValue(player.Serial, out Winner? winner)) winner.Country = player.Account.Country;
    }

    /// <summary>Counts a match in the champions' room.</summary>
    internal void CountChampion(Player player, bool hasWon)
    {
        const int Win = 10, Loss = 5;
        if (hasWon) Enter(player).Points += Win;
        else if (Winners.TryGetValue(player.Serial, out Winner? winner)) winner.Points = Math.Max(0, winner.Points - Loss);
    }

    /// <summary>The league of any player, real or made up, in this week.</summary>
    internal int LeagueOf(long player)
    {
        if (Bot.Find(player) is not { } bot) return Winners.GetValueOrDefault(player)?.Grade ?? Work.PlayerOf(player).Purse.Grade;
        int league = MadeUp.FindIndex(league => league.Contains(player));
        return league >= 0 ? Lowest + league : bot.Grade;
    }

    /// <summary>Gold that any player, real or made up, has won so far.</summary>
    internal long ScoreOf(long player) => ScoreOf(player, PassedAt(Work.Now));

    /// <summary>Gold that a player has won; for made-up ones, by the time that this share of the week has passed.</summary>
    internal long ScoreOf(long player, double passed) => Bot.Find(player) == null
        ? Winners.GetValueOrDefault(player)?.Gold ?? 0
        : Takings.Of(player, LeagueOf(player), (int)Number, passed);

    /// <summary>The ranking of this kind in which the player is compared with others.</summary>
    internal Ranking Rank(RankingKind kind, long player, double passed) =>
        kind == RankingKind.Friends ? Friends(player, passed) : Rank(kind, GroupOf(kind, player), passed);

    /// <summary>The player's league or country, if the ranking compares players by it; otherwise 0.</summary>
    internal int GroupOf(RankingKind kind, long player) => kind switch
    {
        RankingKind.League => LeagueOf(player),
        RankingKind.Country => Winners.GetValueOrDefault(player)?.Country ?? Work.PlayerOf(player).Account.Country,
        _ => 0,
    };

    internal Ranking Rank(RankingKind kind, int group, double passed) => kind switch
    {
        RankingKind.League => League(group, passed),
        RankingKind.Country => Country(group, passed),
        _ => new(Everybody(passed)),
    };

    /// <summary>
    /// The player's place among all; 0 for none. Counted without sorting, which takes ten times as long: each look at a profile asks for it.
    /// </summary>
    internal int RankOf(long player, double passed)
    {
        (long Player, long Score)[] all = [.. Everybody(passed)];
        long score = Array.Find(all, row => row.Player == player).Score;
        return score > 0 ? 1 + all.Count(row => row.Score > score || (row.Score == score && row.Player < player)) : 0;
    }

    internal Ranking Friends(long player, double passed) => new(
        Work.PlayerOf(player).Get<FriendBook>().Current.Select(static friend => friend.Player).Append(player).Select(one => (one, ScoreOf(one, passed))));

    /// <summary>The ranking of the champions' room, with the made-up players of the highest league.</summary>
    internal Ranking Champions(double passed) => new(
        [.. MadeUp[^1].Select(player => (player, (long)Takings.PointsOf(player, (int)Number, passed))), .. Winners.Select(static winner => (winner.Key, (long)winner.Value.Points))]);

    IEnumerable<(long Player, long Score)> Everybody(double passed) =>
        Enumerable.Range(Lowest, Leagues).SelectMany(league => MadeUpOf(league, passed)).Concat(Winners.Select(Row));

    Ranking League(int league, double passed) => new([.. MadeUpOf(league, passed), .. Winners.Where(winner => winner.Value.Grade == league).Select(Row)]);

    Ranking Country(int country, double passed)
    {
        IEnumerable<(long, long)> travellers =
            from league in Enumerable.Range(Lowest, Leagues)
            from player in MadeUp[league - Lowest]
            where Bot.CountryOf(player) == country
            select (player, Takings.Of(player, league, (int)Number, passed));
        return new([.. RankingBots.In(country).Select(player => (player, ScoreOf(player, passed))), .. travellers, .. Winners.Where(winner => winner.Value.Country == country).Select(Row)]);
    }

    IEnumerable<(long, long)> MadeUpOf(int league, double passed) => MadeUp[league - Lowest].Select(player => (player, Takings.Of(player, league, (int)Number, passed)));

    static (long, long) Row(KeyValuePair<long, Winner> winner) => (winner.Key, winner.Value.Gold);

    /// <summary>Awards the week's prizes, and moves players to the leagues to which their ranks lead.</summary>
    /// <returns>The made-up players of the next week, by league.</returns>
    List<List<long>> Close(int next)
    {
        Ranking[] leagues = [.. Enumerable.Range(Lowest, Leagues).Select(league => League(league, 1))];
        List<List<long>> moved = [.. leagues.Select(static _ => new List<long>())];
        for (int i = 0; i < leagues.Length; i++)
        {
            BS_LEAGUETABLE league = Work.Row<BS_LEAGUETABLE>(Lowest + i);
            foreach (long player in MadeUp[i]) moved[league.LeagueAfter(leagues[i].RankOf(player)) - Lowest].Add(player);
        }

        WeekPrizes.Award(this);
        ChampionPrizes.Send(this);
        moved[0].AddRange(RankingBots.ComingIn(next));
        // More players come up into this league than go up from it, and nobody moves down: some made-up ones have to stop playing.
        const int WhereTheyLeave = RankingBots.LeftIn - Lowest;
        moved[WhereTheyLeave] = [.. moved[WhereTheyLeave].OrderBy(RankingBots.IsOne).ThenBy(player => Luck.Of(player, next)).Take(RankingBots.ComeEachWeek)];
        return moved;
    }

    /// <summary>The made-up players of the very first week, spread over the leagues as if many weeks had passed.</summary>
    static List<List<long>> AtFirst(int week) =>
    [
        .. Enumerable.Range(0, Leagues).Select(league => Bot.All.Where(one => one.Grade == Lowest + league).Select(static one => one.Serial)
            .Concat(RankingBots.ComingIn(week - (league * WeeksForLeague))).Take(league == Leagues - 1 ? InHighest : RankingBots.ComeEachWeek).ToList()),
    ];

    /// <summary>The numbers of the two weeks that are stored.</summary>
    [KeptAs("Calendar")]
    public sealed class Calendar : Kept
    {
        public int Week { get; set; }

        public int Before { get; set; }

        /// <summary>If the machine's clock was far ahead and is right again, the stored weeks become the current one and the one before.</summary>
        internal void FollowClock(int now)
        {
            // A week that begins within a day stays: the clock was perhaps only set back by a moment when this week had just begun.
            if (Week <= now || BeginOf(Week) <= Work.Now.AddDays(1)) return;
            (Before, Week) = (Before == 0 ? 0 : Move(Before, now - 1), Move(Week, now));
        }

        int Move(int from, int to)
        {
            if (from == to) return to;
            RankingWeek old = Work.Get<RankingWeek>(from), same = Work.Get<RankingWeek>(to);
            (same.MadeUp, same.Winners) = (old.MadeUp, old.Winners);
            Work.Remove(old);
            return to;
        }
    }
}
