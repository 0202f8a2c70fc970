using Felthaven.Server.Friends;
using Felthaven.Server.World;

namespace Felthaven.Server.Rankings;

/// <summary>
/// The rankings at one moment of a week, with real players from stored lists and made-up ones whose winnings are computed.
/// </summary>
/// <param name="Number">The week's number in the <see cref="Calendar"/>.</param>
/// <param name="Passed">Share of the week that has passed, from 0 to 1.</param>
sealed record RankingWeek(RequestContext Context, int Number, double Passed = 1)
{
    /// <summary>The current week. If it has just begun, the week before is closed first.</summary>
    public static RankingWeek Now(RequestContext context)
    {
        Calendar calendar = context.Get<Calendar>();
        calendar.CatchUp();
        return new(context, calendar.Weeks[^1], calendar.PassedAt(context.Now));
    }

    /// <summary>The week before the current one.</summary>
    public static RankingWeek Last(RequestContext context)
    {
        Now(context);
        return new(context, context.Get<Calendar>().Weeks[^2]);
    }

    /// <summary>Removes a player who deletes the account.</summary>
    public static void Forget(Player player)
    {
        RankingWeek now = Now(player.Context), last = Last(player.Context);
        // Friends who still await last week's prizes get them now, while this player is among those they have beaten.
        foreach (Friend friend in player.Get<FriendBook>().All) EndOfWeek.Settle(player.Context.PlayerOf(friend.Player));
        EndOfWeek.Forget(player);
        now.Winners.Remove(player.Serial);
        last.Winners.Remove(player.Serial);
    }

    /// <summary>What real players have won.</summary>
    public Winners Winners => new(Context, Number);

    /// <summary>
    /// Made-up players, each with their league as the score. Leagues are stored, because real players may have pushed them up or down.
    /// </summary>
    public IEnumerable<ScoreEntry> MadeUp => Context.Scores(Winners.MadeUp).Rows(0, int.MaxValue);

    /// <summary>The league of any player, real or made up, in this week.</summary>
    public int LeagueOf(long player) => Bot.Find(player) is not { } bot ? Winners.GroupOf(RankingKind.League, player)
        : (int)Context.Scores(Winners.MadeUp).ScoreOf(player) is > 0 and var league ? league
        : bot.Grade;

    /// <summary>Gold that any player, real or made up, has won so far.</summary>
    public long ScoreOf(long player) =>
        Bot.Find(player) == null ? Winners.GoldOf(player) : Takings.Of(player, LeagueOf(player), Number, Passed);

    /// <summary>The ranking of this kind in which a real player is compared with others.</summary>
    public Ranking RankWith(long player, RankingKind kind) =>
        kind == RankingKind.Friends ? RankFriends(player) : Rank(kind, Winners.GroupOf(kind, player));

    /// <param name="kind">Any but the one of friends.</param>
    /// <param name="group">The league or country; 0 for everybody.</param>
    public Ranking Rank(RankingKind kind, int group) => Rank(Winners.ListOf(kind, group), () => kind switch
    {
        RankingKind.League => MadeUp.Where(player => player.Score == group).Select(Won),
        RankingKind.Country => RankingBots.In(group).Select(player => new ScoreEntry(player, ScoreOf(player)))
            .Concat(MadeUp.Where(player => Bot.CountryOf(player.Number) == group).Select(Won)),
        _ => MadeUp.Select(Won),
    });

    /// <summary>The ranking of the champions' room, with the made-up players of the highest league.</summary>
    public Ranking RankChampions() => Rank(Winners.Champions, () =>
        MadeUp.Where(static player => player.Score == MadeUpLeagues.Highest)
            .Select(player => new ScoreEntry(player.Number, Takings.PointsOf(player.Number, Number, Passed))));

    Ranking RankFriends(long player)
    {
        // Distinct, because in files of earlier releases players may be among their own friends.
        IEnumerable<long> players = Context.PlayerOf(player).Get<FriendBook>().All
            .Select(static friend => friend.Player).Append(player).Distinct();
        return new(new([.. players.Select(one => new ScoreEntry(one, ScoreOf(one))).Where(static row => row.Score > 0)]), new([]));
    }

    Ranking Rank(string list, Func<IEnumerable<ScoreEntry>> madeUp) =>
        new(Context.Scores(list), Context.Get<MadeUpRankings>().Take(list, Passed, madeUp));

    ScoreEntry Won(ScoreEntry player) => player with { Score = Takings.Of(player.Number, (int)player.Score, Number, Passed) };
}
