using Felthaven.Core.Data.Records;
using Felthaven.Server.World;

namespace Felthaven.Server.Rankings;

/// <summary>Which made-up players play in a week, each with their league as the score.</summary>
static class MadeUpLeagues
{
    public const int Lowest = 101, Highest = 107;

    const int Leagues = Highest - Lowest + 1, WeeksForLeague = 6;

    /// <summary>
    /// Made-up players in the highest league at first. Each week ten come up, and all from rank 200 on go down: ten as well.
    /// </summary>
    const int InHighest = 209;

    /// <summary>The players of the very first week, spread over the leagues as if many weeks had passed.</summary>
    public static IEnumerable<ScoreEntry> AtFirst(int week) =>
        from league in Enumerable.Range(0, Leagues)
        from player in Bot.All.Where(one => one.Grade == Lowest + league).Select(static one => one.Serial)
            .Concat(RankingBots.ComingIn(week - (league * WeeksForLeague)))
            .Take(league == Leagues - 1 ? InHighest : RankingBots.ComeEachWeek)
        select new ScoreEntry(player, Lowest + league);

    /// <summary>
    /// The players of the next week: each moves to the league to which the rank in the last one leads, and new ones come.
    /// </summary>
    public static IEnumerable<ScoreEntry> After(RankingWeek last, int next)
    {
        Dictionary<int, Ranking> rankings = Enumerable.Range(Lowest, Leagues)
            .ToDictionary(static league => league, league => last.Rank(RankingKind.League, league));
        ILookup<bool, ScoreEntry> moved = last.MadeUp.Select(player => player with { Score = LeagueAfter(player) })
            .ToLookup(static player => player.Score == RankingBots.LeftIn);
        // More players come up into this league than go up from it, and nobody moves down: some made-up ones have to stop playing.
        IEnumerable<ScoreEntry> staying = moved[true].OrderBy(static player => RankingBots.IsOne(player.Number))
            .ThenBy(player => SeededRandom.Of(player.Number, next)).Take(RankingBots.ComeEachWeek);
        return [.. moved[false], .. staying, .. RankingBots.ComingIn(next).Select(static player => new ScoreEntry(player, Lowest))];

        int LeagueAfter(ScoreEntry player) =>
            last.Context.Row<BS_LEAGUETABLE>((int)player.Score).LeagueAfter(rankings[(int)player.Score].RankOf(player.Number));
    }
}
