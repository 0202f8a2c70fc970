/*
 * Turns the server's pages of a ranking into rows that tests can compare. All and Own both go
 * through Rows, which sends one request and checks that the answer belongs to it.
 */
namespace Felthaven.Server.Tests.Rankings;

/// <summary>Looks at rankings as clients do.</summary>
public abstract class RankingTest : ServerTest
{
    /// <summary>Hours.</summary>
    protected const int Day = 24, Week = 7 * Day;

    /// <summary>Rankings, as clients number them.</summary>
    protected const int OfAll = 0, OfLeague = 1, OfCountry = 2, OfFriends = 3;

    /// <summary>A player's row in a ranking.</summary>
    protected readonly record struct Row(long Player, long Score, int Rank, int League);

    /// <summary>
    /// A start of -1 with a count of 0 asks for the player's own row. Single fails unless exactly
    /// one comes back.
    /// </summary>
    protected static Row Own(TestGame game, int ranking) => Rows(game, ranking, -1, 0).Single();

    /// <summary>The player's rank in each of last week's rankings.</summary>
    protected static int[] LastRanks(TestGame game) =>
    [
        .. Enumerable.Range(OfAll, OfFriends + 1)
            .Select(kind => game.Ask<rs_rb_weekresult>(new rq_rb_weekresult { rankType = kind }).rank[^1]),
    ];

    protected static IEnumerable<Row> All(TestGame game, int ranking)
    {
        const int Page = 50;
        for (int start = 0; ; start += Page)
        {
            Row[] page = Rows(game, ranking, start, Page);
            foreach (Row row in page) yield return row;
            // A page that isn't full is the last. With exactly 100 rows, a third and empty page
            // ends the loop.
            if (page.Length < Page) yield break;
        }
    }

    protected static Row[] Rows(TestGame game, int ranking, int start, int count)
    {
        // The count travels as an sbyte, so a page can have at most 127 rows.
        rs_rb_ranklist page = game.Ask<rs_rb_ranklist>(new rq_rb_ranklist { rankType = ranking, start = start, count = (sbyte)count });
        Assert.Equal((ranking, start), (page.rankType, page.start));
        return [.. page.userSerial.Select((player, i) => new Row(player, page.battleScore[i], page.rank[i], page.grade[i]))];
    }
}
