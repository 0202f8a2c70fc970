namespace Felthaven.Server.Tests.Rankings;

public class FormerWeeksTests : RankingTest
{
    /// <summary>
    /// The file is from the last release that stored all players of a week in one object, and so are the ranks: in the rankings of all, of
    /// the league, of the country and of friends.
    /// </summary>
    [Fact]
    public void Rankings_of_a_former_release_go_on_and_end_with_the_same_ranks()
    {
        (string Device, int[] Before, int[] Now, int[] AtTheEnd, int League)[] players =
        [
            ("Anna's computer", [1380, 24, 94, 1], [1, 1, 1, 1], [1, 1, 1, 1], 103),
            ("Ben's computer", [1657, 199, 104, 2], [1298, 136, 89, 2], [1523, 236, 104, 2], 102),
            ("Carla's computer", [0, 0, 0, 0], [1299, 27, 90, 1], [1524, 84, 105, 1], 102),
        ];
        // The moment at which the former server ended.
        SkipHours(9 * Day);
        Restart(() => File.Copy(Path.Combine(AppContext.BaseDirectory, "rankings", "weeks.db"), Database, overwrite: true));
        TestGame[] games = [.. players.Select(player => Recover(player.Device))];
        Assert.Equal(players.Select(static player => player.Before), games.Select(LastRanks));
        Assert.Equal(
            players.Select(static player => player.Now),
            games.Select(static game => Enumerable.Range(OfAll, OfFriends + 1).Select(kind => Own(game, kind).Rank).ToArray()));
        SkipHours(Week);
        Assert.Equal(players.Select(static player => player.AtTheEnd), games.Select(LastRanks));
        Assert.Equal(
            players.Select(static player => player.AtTheEnd),
            games.Select(static game => game.Ask<rs_rb_confirm_weekresult>(new rq_rb_confirm_weekresult()).rewardInfo.ToArray()));
        Assert.Equal(
            players.Select(static player => player.League),
            games.Select(static game => game.Ask<rs_my_league_status>(new rq_my_league_status()).grade));
    }
}
