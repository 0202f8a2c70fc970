using Felthaven.Server.Money;

namespace Felthaven.ServerBench;

/// <summary>Made-up players with good and bad hands, careful and greedy ones, play for thirty days, twice a day. The first visit is a whole evening.</summary>
static class Month
{
    const int Days = 30;
    static readonly int[] skills = [30, 40, 50, 60, 70];

    public static async Task<IEnumerable<string>> Play(int count)
    {
        using House house = new();
        Regular[] players = [.. Enumerable.Range(0, count).Select(i => new Regular(house, i, skills[i % skills.Length], isGreedy: i / skills.Length % 2 == 1))];
        try
        {
            for (int day = 0; day < Days; day++)
            {
                DateTime morning = house.Now;
                foreach (Regular player in players) await player.Visit();
                house.Clock.Move(TimeSpan.FromHours(6));
                foreach (Regular player in players) await player.Visit();
                house.Clock.Move(morning.AddDays(1) - house.Now);
            }

            return [$"{"wins",-5}{"stakes",-9}{"matches",8}{"broke",7}{"gold: least",13}{"middle",12}{"most",12}{"diamonds",10}{"level",7}{"cues",6}    first evening: {"gold",7}{"won",8}{"spun",8}{"given",8}{"choice",8}", .. Describe(players)];
        }
        finally
        {
            foreach (Regular player in players) player.Dispose();
        }
    }

    static IEnumerable<string> Describe(Regular[] players)
    {
        foreach (var group in players.GroupBy(static player => (player.Skill, player.IsGreedy)).OrderBy(static group => group.Key.IsGreedy).ThenBy(static group => group.Key.Skill))
        {
            Purse[] purses = [.. group.Select(static player => player.Purse).OrderBy(static purse => purse.Gold)];
            yield return $"{group.Key.Skill,3} %{(group.Key.IsGreedy ? "all" : "a tenth"),8} {group.Sum(static player => player.Matches),8}{group.Sum(static player => player.TimesBroke),7}"
                + $"{purses[0].Gold,13:n0}{purses[purses.Length / 2].Gold,12:n0}{purses[^1].Gold,12:n0}{purses.Average(static purse => purse.Diamonds),10:n0}{purses.Average(static purse => purse.Level),7:n0}{group.Average(static player => player.CuesBought),6:n1}"
                + $"{group.Average(static player => player.FirstEvening.Gold),26:n0}{group.Average(static player => player.FirstEvening.Won),8:n0}{group.Average(static player => player.FirstEvening.Spun),8:n0}"
                + $"{group.Average(static player => player.FirstEvening.Given),8:n0}{group.Average(static player => player.FirstEvening.Choice),8:n1}";
        }
    }
}
