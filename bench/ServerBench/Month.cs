/*
 * Lets simulated players share one server for a month and sums up the result in two text tables.
 * Play creates them, has them visit one after another on a clock moved by hand, and hands them to
 * Groups, which sorts them by skill and greed. FirstEvening and WholeMonth each turn one group
 * into a row, whose column widths must match the headers in Play.
 */
using Felthaven.Server.Money;

namespace Felthaven.ServerBench;

/// <summary>
/// Made-up players of different skill, careful and greedy ones, play twice a day for thirty days. Their first visit is a whole evening.
/// </summary>
static class Month
{
    const int Days = 30;
    static readonly int[] skills = [30, 40, 50, 60, 70];

    public static async Task<IEnumerable<string>> Play(int count)
    {
        using House house = new();
        // Skill changes with each player, greed after every five: players 0 to 4 are careful, 5 to
        // 9 greedy, 10 to 14 careful again. So a hundred players make ten groups of ten.
        Regular[] players =
        [
            .. Enumerable.Range(0, count).Select(i =>
                new Regular(house, i, skills[i % skills.Length], isGreedy: i / skills.Length % 2 == 1)),
        ];
        try
        {
            for (int day = 0; day < Days; day++)
            {
                DateTime morning = house.Now;
                foreach (Regular player in players) await player.Visit();
                house.Clock.Move(TimeSpan.FromHours(6));
                foreach (Regular player in players) await player.Visit();
                // Goes on to the hour at which this day began, however far the clock has moved
                // since, so that the days don't drift.
                house.Clock.Move(morning.AddDays(1) - house.Now);
            }

            return
            [
                $"{"First evening",-15}{"tables",8}{"missions",10}{"gifts",8}{"spins",8}{"gold",9}{"level",7}{"choice",8}",
                .. Groups(players).Select(FirstEvening), "",
                $"{"Month",-15}{"tables",11}{"missions",10}{"gifts",9}{"spins",9}{"gold: least",13}{"middle",12}{"most",12}{"diamonds",10}{"level",7}{"cues",6}{"matches",9}{"broke",7}",
                .. Groups(players).Select(WholeMonth),
            ];
        }
        finally
        {
            // The house is disposed only when the method is left, so the players go while its
            // server still runs.
            foreach (Regular player in players) player.Dispose();
        }
    }

    static IEnumerable<Regular[]> Groups(Regular[] players) =>
        players.GroupBy(static player => (player.Skill, player.IsGreedy)).OrderBy(static group => group.Key.IsGreedy)
            .ThenBy(static group => group.Key.Skill).Select(static group => group.ToArray());

    static string Name(Regular[] group) => $"{$"{group[0].Skill} %, {(group[0].IsGreedy ? "all" : "a tenth")}",-15}";

    static string FirstEvening(Regular[] group)
    {
        string Mean(Func<Evening, double> of, int width, string form = "n0") =>
            group.Average(player => of(player.FirstEvening)).ToString(form, null).PadLeft(width);
        return Name(group) + Mean(static evening => evening.Income.Tables, 8)
            + Mean(static evening => evening.Income.Missions, 10) + Mean(static evening => evening.Income.Gifts, 8)
            + Mean(static evening => evening.Income.Spins, 8) + Mean(static evening => evening.Gold, 9)
            + Mean(static evening => evening.Level, 7, "n1") + Mean(static evening => evening.Choice, 8, "n1");
    }

    static string WholeMonth(Regular[] group)
    {
        // Sorted by gold to pick the least, middle and most: of ten purses the middle one is index
        // 5, the sixth poorest.
        Purse[] purses = [.. group.Select(static player => player.Purse).OrderBy(static purse => purse.Gold)];
        // Matches and times broke are sums, so they grow with the size of the group. The other
        // figures are averages or single purses.
        return $"{Name(group)}{group.Average(static player => player.Income.Tables),11:n0}{group.Average(static player => player.Income.Missions),10:n0}"
            + $"{group.Average(static player => player.Income.Gifts),9:n0}{group.Average(static player => player.Income.Spins),9:n0}"
            + $"{purses[0].Gold,13:n0}{purses[purses.Length / 2].Gold,12:n0}{purses[^1].Gold,12:n0}{purses.Average(static purse => purse.Diamonds),10:n0}{purses.Average(static purse => purse.Level),7:n0}"
            + $"{group.Average(static player => player.CuesBought),6:n1}{group.Sum(static player => player.Matches),9}{group.Sum(static player => player.TimesBroke),7}";
    }
}
