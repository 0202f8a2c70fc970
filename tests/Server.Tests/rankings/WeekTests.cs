/*
 * Checks the weekly rankings and their prizes across the end of a week, also when the server
 * restarts, can't store results or sees its clock jump. The random test keeps a model of the
 * players beside the server: ChangeSomething applies a change to both, AssertRankingsAreRight
 * compares them, and after the week's end the test moves the model's leagues and clears its gold.
 * The other tests play fixed scenes, two of which count stored Player.Results rows. The model
 * holds only while changes reach both sides, so a new kind of change must update Somebody as well.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Friends;
using Felthaven.Server.Mail;
using Felthaven.Server.Money;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Tests.Rankings;

/// <summary>Random weeks, compared with rankings that the test makes in the plainest way: it sorts all players anew.</summary>
public class WeekTests : RankingTest
{
    const int Weeks = 4;

    /// <summary>
    /// The order matters: players[0] is the one whose prizes are asked for before the restart, and
    /// a replaced player's successor goes to the end.
    /// </summary>
    readonly List<Somebody> players = [];
    /// <summary>
    /// The random test puts a seeded one here, so that a failing seed can be run again with the
    /// same changes.
    /// </summary>
    Random random = new(0);

    /// <summary>What the test knows of a player.</summary>
    sealed class Somebody
    {
        public required TestGame Game { get; set; }

        public long Serial => Game.Serial;

        public long Gold { get; set; }

        /// <summary>
        /// Must equal the league that the server gives a new player, or the later comparison with
        /// grade fails.
        /// </summary>
        public int League { get; set; } = 101;

        public int Country { get; set; }

        /// <summary>
        /// Serials, entered on both sides of a friendship. Those of deleted accounts may stay, as
        /// IsIn is asked only about current players.
        /// </summary>
        public HashSet<long> Friends { get; } = [];
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_player_has_the_right_place_and_gets_the_weeks_prizes_once(int seed)
    {
        random = new(seed);
        for (int i = 0; i < 9; i++) players.Add(new() { Game = SignIn($"Computer {i}") });
        // Each week is looked at in the last hour of its Sunday, and again an hour later.
        SkipHours(Week - 10);
        for (int week = 0; week < Weeks; week++)
        {
            for (int change = 0; change < 30; change++) ChangeSomething();
            AssertRankingsAreRight();
            SkipHours(1);
            // The first player's prizes are paid at once, and the next step would bring those of others. The server ends before it.
            Assert.Equal(players[0].Gold > 0 ? LastRanks(players[0].Game) : [], Result(players[0]));
            Restart();
            foreach (Somebody player in players)
            {
                // A refused request takes back the prizes that it has brought along, so they are still due.
                Assert.Throws<FormatException>(() => Server.RunCommand($"money {player.Serial} gold {-long.MaxValue}"));
                player.Game = SignInAgain(player.Game);
                int[] ranks = LastRanks(player.Game);
                // players[0] has had its prizes before the restart, so nothing may be due now.
                // Players without gold took no place and get none.
                Assert.Equal(player.Gold > 0 && player != players[0] ? ranks : [], Result(player));
                // A second request brings nothing, which shows that the prizes are paid once.
                Assert.Empty(Result(player));
                // The place in the league's ranking decides the next league. Without gold there
                // was no place, so the league stays.
                if (player.Gold > 0) player.League = Data.Tables.FindData<BS_LEAGUETABLE>(player.League)!.LeagueAfter(ranks[OfLeague]);
                player.Gold = 0;
                Assert.Equal(player.League, player.Game.Ask<rs_my_league_status>(new rq_my_league_status()).grade);
            }

            // Together with the hour skipped above this makes one whole week, so the next round
            // looks at the same hour.
            SkipHours(Week - 1);
        }
    }

    [Fact]
    public void Everybody_gets_the_prizes_even_if_nobody_asks_and_the_server_ends_meanwhile()
    {
        // Broken is the last serial, 20050. It wins the most, 49 * 1000, and so comes first, while
        // First itself wins 1000 * 0.
        const int First = 20_001, Winners = 50, Broken = First + Winners - 1;
        TestGame anna = SignIn("Anna's computer");
        for (int i = 0; i < Winners; i++)
        {
            Server.Do(context => context.PlayerOf(First + i).Account.Created = 1);
            Server.RunCommand($"winnings {First + i} {1000 * i} {100_000 + i}");
        }

        // No release has ever stored this.
        Server.Do(context => context.PlayerOf(Broken).Get<FriendBook>().All = null!);
        SkipHours(Week);
        // One request after the week's end is enough: the champions' mails must be there right
        // after it.
        anna.Ask(new rq_my_league_status());
        // Diamonds for the champions, from the first to the eleventh.
        Server.Do(context => Assert.Equal(
            [500, 300, 200, 50, 50, 50, 50, 50, 50, 50, 0],
            Enumerable.Range(0, 11).Select(place => context.PlayerOf(Broken - place).Get<Mailbox>())
                .Select(static champion => champion.All.Sum(static mail => mail.Gift!.Amount))));
        PassSeconds(61);
        // Some results are stored by now, but fewer than the 48 expected in the end, so the
        // restart falls into the middle of the work.
        Restart(() => Assert.InRange(CountResults(), 1, Winners - 3));
        anna = SignInAgain(anna);
        PassSeconds(65);
        // The first player has won nothing, and gets nothing.
        Restart(() => Assert.Equal(Winners - 2, CountResults()));
        Assert.Equal(2, Log.Count);
        // Broken's failure is logged and doesn't keep the others from their results; First and
        // Broken are the two missing from the 50.
        Assert.Contains($"player {Broken}", Log[1], StringComparison.Ordinal);
        Log.Clear();

        // Clients look back to the week before, so the lists of earlier ones vanish.
        for (int week = 0; week < 2; week++)
        {
            anna = SignInAgain(anna);
            SkipHours(Week);
        }

        anna.Ask(new rq_my_league_status());
        PassSeconds(1000);
        Restart(() =>
        {
            // A kind is split into words: the first marks a week's list, the second tells the
            // weeks apart. Distinct counts several lists of one week once.
            IEnumerable<string[]> lists = ListRows("scores").Select(static row => row.Kind.Split(' '));
            Assert.Equal(2, lists.Where(static words => words[0] == "Week").Select(static words => words[1]).Distinct().Count());
        });

        int CountResults() => ListRows().Count(static row => row is { Kind: "Player.Results", Number: >= First });
    }

    [Fact]
    public void Prizes_that_cannot_be_stored_at_the_weeks_end_are_given_later()
    {
        const int First = 20_001, Winners = 3;
        TestGame anna = SignIn("Anna's computer");
        for (int i = 0; i < Winners; i++)
        {
            Server.Do(context => context.PlayerOf(First + i).Account.Created = 1);
            // Wins 1000, 2000 and 3000, so that nobody is without winnings and three results are
            // due.
            Server.RunCommand($"winnings {First + i} {1000 * (i + 1)}");
        }

        // As on a full disk, where a small change may still find room.
        Restart(() =>
            Change("CREATE TRIGGER full BEFORE INSERT ON kept WHEN new.kind = 'Player.Results' BEGIN SELECT RAISE(ABORT, 'full'); END"));
        SkipHours(Week);
        anna = SignInAgain(anna);
        PassSeconds(65);
        // The trigger's message is the same each time, so repeated failures leave one entry.
        Assert.Single(Log);
        Log.Clear();

        // The disk may be full for days. Here each try has a message of its own, so that the log counts them.
        Restart(() => Change("DROP TRIGGER full; CREATE TRIGGER full BEFORE INSERT ON kept WHEN new.kind = 'Player.Results' BEGIN SELECT RAISE(ABORT, 'full ' || random()); END"));
        anna = SignInAgain(anna);
        PassSeconds(120);
        int tries = CountTries();
        PassSeconds(600);
        // A minute ten minutes later sees as many tries as before: the server goes on trying at a
        // steady rate.
        Assert.Equal(tries, CountTries());
        Restart(() => Change("DROP TRIGGER full"));
        SignInAgain(anna);
        PassSeconds(65);
        Restart(() => Assert.Equal(Winners, ListRows().Count(static row => row is { Kind: "Player.Results", Number: >= First })));

        // Clears the log first, so that only the next 60 seconds count, and again afterwards, so
        // that the expected failures don't stay in it.
        int CountTries()
        {
            Log.Clear();
            PassSeconds(60);
            int count = Log.Count;
            Log.Clear();
            return count;
        }

        // Works on the database file past the server. Without pooling, the file is closed as soon
        // as the connection is disposed.
        void Change(string sql)
        {
            using SqliteConnection file = new(new SqliteConnectionStringBuilder { DataSource = Database, Pooling = false }.ToString());
            file.Open();
            using SqliteCommand command = new(sql, file);
            command.ExecuteNonQuery();
        }
    }

    [Fact]
    public void A_week_goes_on_after_the_machines_clock_was_a_week_ahead()
    {
        players.Add(new() { Game = SignIn("Anna's computer") });
        Server.RunCommand($"winnings {players[0].Serial} 500");
        // With the clock a week ahead the current week is over: the 500 become last week's result
        // and are paid.
        SetClock(TimeSpan.FromDays(7));
        Look(500);
        Server.RunCommand($"winnings {players[0].Serial} 700");
        SetClock(default);
        // Back at the right time, the server doesn't reopen the closed week: the 700 stay in the
        // running one, and no prizes are due until it ends.
        Assert.Equal(700, Own(players[0].Game, OfAll).Score);
        Assert.Empty(Result(players[0]));
        SkipHours(Week);
        Look(700);

        // Expects a week that has just ended with this gold: nothing won yet in the new one, and
        // prizes at the first request only.
        void Look(long gold)
        {
            Assert.Equal(0, Own(players[0].Game, OfAll).Score);
            Assert.Equal(gold, players[0].Game.Ask<rs_rb_weekresult>(new rq_rb_weekresult()).battleScore[^1]);
            Assert.NotEmpty(Result(players[0]));
            Assert.Empty(Result(players[0]));
        }
    }

    void ChangeSomething()
    {
        Somebody player = players[random.Next(players.Count)], other = players[random.Next(players.Count)];
        switch (random.Next(8))
        {
            case 0:
                player.Country = random.Next(69, 72);
                player.Game.Ask(new rq_set_location { location = player.Country });
                break;
            case 1:
                player.League = random.Next(101, 108);
                Server.RunCommand($"league {player.Serial} {player.League}");
                break;
            // Add returns false for somebody who is a friend already; the change then falls to the
            // default case.
            case 2 when player != other && player.Friends.Add(other.Serial):
                other.Friends.Add(player.Serial);
                Server.RunCommand($"befriend {player.Serial} {other.Serial}");
                break;
            // About one change in 32 deletes an account. A new player takes its place, so the
            // number of players stays the same.
            case 3 when random.Next(4) == 0:
                player.Game.Ask<rs_unregist_account>(new rq_unregist_account());
                players.Remove(player);
                players.Add(new() { Game = SignIn($"Computer {random.Next()}") });
                break;
            // Also reached by 4 to 7 and by cases whose condition fails, so more than half of the
            // changes end here. The sum is 0 to 5 times a power from 1000 to 10,000,000, such as 4
            // * 100,000, and replaces the former one. Zero takes the player out of the rankings.
            default:
                // Few different sums, so that many players have won the same.
                player.Gold = random.Next(6) * (long)Math.Pow(10, random.Next(3, 8));
                Server.RunCommand($"winnings {player.Serial} {player.Gold}");
                break;
        }
    }

    void AssertRankingsAreRight()
    {
        foreach (Somebody player in players)
        {
            for (int ranking = OfAll; ranking <= OfFriends; ranking++)
            {
                // Rows of serials that the model doesn't know are taken over as shown; those of
                // its players are computed. Equal scores go by the lower serial and still get
                // different ranks: 5000, 5000 and 3000 have places 1, 2 and 3.
                Row[] shown = [.. All(player.Game, ranking)];
                (long, long, int)[] right =
                [
                    .. shown.Where(row => players.All(one => one.Serial != row.Player)).Select(static row => (row.Player, row.Score))
                        .Concat(players.Where(one => one.Gold > 0 && IsIn(one)).Select(static one => (Player: one.Serial, Score: one.Gold)))
                        .OrderByDescending(static row => row.Score).ThenBy(static row => row.Player)
                        .Select(static (row, place) => (row.Player, row.Score, place + 1)),
                ];
                Assert.Equal(right, shown.Select(static row => (row.Player, row.Score, row.Rank)));
                // A player without a row yields the default tuple, so the expected rank is 0.
                Assert.Equal(right.FirstOrDefault(row => row.Item1 == player.Serial).Item3, Own(player.Game, ranking).Rank);
                // A page from a random place equals the same stretch of the whole list, also when
                // fewer than seven rows are left.
                int start = random.Next(shown.Length);
                Assert.Equal(shown.Skip(start).Take(7), Rows(player.Game, ranking, start, 7));

                bool IsIn(Somebody one) => ranking switch
                {
                    OfLeague => one.League == player.League,
                    OfCountry => one.Country == player.Country,
                    OfFriends => one == player || player.Friends.Contains(one.Serial),
                    _ => true,
                };
            }
        }
    }

    /// <summary>The ranks for which the player gets prizes; none if no prizes are due.</summary>
    static IEnumerable<int> Result(Somebody player) => player.Game.Ask<rs_rb_confirm_weekresult>(new rq_rb_confirm_weekresult()).rewardInfo;
}
