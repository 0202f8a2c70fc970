namespace Felthaven.Server.World;

/// <summary>
/// What made-up players win in a week. A real player with two wins a day climbs slowly and doesn't reach the highest leagues; with a few
/// more they are among the first fifty at once; and one who plays all day can overtake everybody.
/// </summary>
static class Takings
{
    const int LowestLeague = 101, PointsForWin = 10;

    /// <summary>
    /// Gold for a won match in each league. It rises as quickly as the winnings of real players, who soon have the gold for dear rooms.
    /// </summary>
    static readonly int[] prizes = [1_000, 4_500, 9_500, 19_000, 38_000, 75_000, 150_000];

    /// <param name="player">The serial decides how lucky the player is, anew each week.</param>
    /// <param name="league">From 101 on.</param>
    /// <param name="week">Number of the week.</param>
    /// <param name="passed">Share of the week that has passed, from 0 to 1.</param>
    public static long Of(long player, int league, int week, double passed)
    {
        const int Step = 10;
        double usual = 0.7 + (0.6 * SeededRandom.Of(player, (3 * week) + 2));
        int prize = (int)(prizes[Math.Clamp(league - LowestLeague, 0, prizes.Length - 1)] * usual / Step) * Step;
        double luck = SeededRandom.Of(player, 3 * week);
        if (player <= Bot.All.Count) luck = LuckOfBot(player, league, luck);
        // Bots ranked only in their country aren't in any league's list. They mustn't win so much that they would be missed among its first
        // hundred.
        else if (RankingBots.StaysAtHome(player)) luck = 0.25 + (luck / 5);
        return WinsOf(player, week, passed, luck) * (long)prize;
    }

    /// <summary>Points that a made-up player has won in the champions' room.</summary>
    public static int PointsOf(long player, int week, double passed) =>
        WinsOf(-player, week, passed, SeededRandom.Of(-player, 3 * week)) * PointsForWin;

    /// <summary>
    /// Keeps the bots whom players meet at tables in the league that fits their level, so that a beginner's opponents wear no champion's
    /// badge. None stays in the lowest league, which everybody leaves with the first win.
    /// </summary>
    static double LuckOfBot(long player, int league, double luck) =>
        league.CompareTo(Math.Max(LowestLeague + 1, Bot.All[(int)player - 1].Grade)) switch
        {
            < 0 => 0.9 + (luck / 10),
            0 => 0.4 + (luck / 4),
            _ => luck / 10,
        };

    static int WinsOf(long player, int week, double passed, double luck)
    {
        double few = luck * luck * luck * luck;
        double wins = 1 + (11 * luck) + (60 * few * few * few);
        return (int)((wins * passed) + SeededRandom.Of(player, (3 * week) + 1));
    }
}
