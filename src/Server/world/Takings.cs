namespace Felthaven.Server.World;

/// <summary>
/// What made-up players win in a week. Whoever wins two matches a day climbs slowly and doesn't reach the highest leagues, a few more lead
/// among the first fifty at once, and nobody wins so many that somebody who plays all day couldn't overtake him.
/// </summary>
static class Takings
{
    const int LowestLeague = 101, PointsForWin = 10;

    /// <summary>What a won match brings in each league: newcomers soon have the gold for dear rooms.</summary>
    static readonly int[] prizes = [1_000, 4_500, 9_500, 19_000, 38_000, 75_000, 150_000];

    /// <param name="player">His number decides how well he does, each week anew.</param>
    /// <param name="league">From 101 on.</param>
    /// <param name="week">Its number.</param>
    /// <param name="passed">Share of the week.</param>
    public static long Of(long player, int league, int week, double passed)
    {
        const int Step = 10;
        double usual = 0.7 + (0.6 * Luck.Of(player, (3 * week) + 2));
        int prize = (int)(prizes[Math.Clamp(league - LowestLeague, 0, prizes.Length - 1)] * usual / Step) * Step;
        double luck = Luck.Of(player, 3 * week);
        if (player <= Bot.All.Count) luck = LuckOfBot(player, league, luck);
        // Those who stay in their country's ranking must not show among the first hundred of a league, which doesn't list them.
        else if (RankingBots.StaysAtHome(player)) luck = 0.25 + (luck / 5);
        return WinsOf(player, week, passed, luck) * (long)prize;
    }

    /// <summary>The same in the champions' room.</summary>
    public static int PointsOf(long player, int week, double passed) => WinsOf(-player, week, passed, Luck.Of(-player, 3 * week)) * PointsForWin;

    /// <summary>
    /// Whom one meets at tables plays in the league that fits his level, or comes back to it: a beginner's opponents wear no champion's badge.
    /// Nobody who wins anything stays in the lowest one.
    /// </summary>
    static double LuckOfBot(long player, int league, double luck) => league.CompareTo(Math.Max(LowestLeague + 1, Bot.All[(int)player - 1].Grade)) switch
    {
        < 0 => 0.9 + (luck / 10),
        0 => 0.4 + (luck / 4),
        _ => luck / 10,
    };

    static int WinsOf(long player, int week, double passed, double luck)
    {
        double few = luck * luck * luck * luck;
        double wins = 1 + (11 * luck) + (60 * few * few * few);
        return (int)((wins * passed) + Luck.Of(player, (3 * week) + 1));
    }
}
