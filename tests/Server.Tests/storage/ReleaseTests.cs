/*
 * Puts databases written by former releases in place of the server's own, restarts the server and
 * checks that accounts, cues and club points come out as expected. Two further tests write a row
 * through one class and, after a restart, read it through another with the same storage name,
 * which shows how renamed, dropped and unknown properties are treated. The files are swapped
 * within the callback of Restart, and the log is checked right after the step that should write to
 * it.
 */
using System.Reflection;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Views;
using Felthaven.Server.Clubs;
using Felthaven.Server.Cues;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Requests;
using Felthaven.Server.Storage;

namespace Felthaven.Server.Tests.Storage;

/// <summary>What players own survives every change of the code.</summary>
public sealed class ReleaseTests : ServerTest
{
    public static TheoryData<string, (long Serial, long Gold)[]> Files => new()
    {
        // All that there was to own then, and two players in a match.
        {
            "accounts.db",
            [
                (10001, 5884), (10006, 2507119), (10038, 8254), (10043, 2509489), (10075, 11087),
                (10080, 2511809), (10112, 13294), (10117, 2514529), (10149, 15764), (10154, 2516999),
            ]
        },
        { "accounts with digests.db", [(10001, 4000), (10006, 5000)] },
    };

    [Theory, MemberData(nameof(Files))]
    public void Accounts_of_a_former_release_are_all_there(string file, (long Serial, long Gold)[] players)
    {
        List<(string Kind, long Number)> rows = [];
        // Both are taken right after the copy, so they describe the file as the former release
        // left it. A file of 400,000 bytes may have at most 500,000 after the second restart.
        long size = 0;
        Restart(() =>
        {
            File.Copy(Path.Combine(AppContext.BaseDirectory, "storage", file), Database, overwrite: true);
            (rows, size) = (ListRows(), new FileInfo(Database).Length);
        });
        // The rows are put into a new order, which leaves no gaps behind.
        Restart(() => Assert.InRange(new FileInfo(Database).Length, 0, size * 5 / 4));
        Server.Do(context =>
        {
            Assert.Equal(
                players.Select(static player => player.Gold), players.Select(player => context.PlayerOf(player.Serial).Purse.Gold));
            // Maps the kind of a row to its class. ToDictionary throws if two classes share a
            // kind, and the lookup below throws for a row whose kind no class claims. The nested
            // classes at the end reuse names such as "Purse" without a clash, because only the
            // assembly of Entity is searched.
            Dictionary<string, Type> types = typeof(Entity).Assembly.GetTypes().Where(IsStored).ToDictionary(KindOf);
            // No account keeps what a cue can do: old cues get the stats of today's tables.
            CueChains cues = context.Data.Views.Cues;
            Cue[] owned = [.. players.SelectMany(player => context.PlayerOf(player.Serial).Cues.All)];
            Assert.NotEmpty(owned);
            // The expected stats are added up from the tables: the position in Parts is the stat,
            // its value the level of that part. If the level-up table gives 10 for a stat and the
            // part's level adds 4, StatsOf must say 14.
            Assert.All(
                owned,
                cue => Assert.Equal(
                    cues.StatsOf(cue.Index, cue.Grade),
                    cues.LevelUpTable(cue.Index, cue.Level)!.Stats.Zip(cue.Parts, static (own, level) => (own, level))
                        .Select((stat, part) => stat.own + cues.PartTable(cue.Index, (CueStat)part, stat.level)!.Param)));
            // Get is generic and the class is known only at run time, hence the reflection.
            // Reading each row is the check, and DoNotWrapExceptions lets a failure show its own
            // message.
            foreach ((string kind, long number) in rows)
                typeof(RequestContext).GetMethod(nameof(RequestContext.Get))!.MakeGenericMethod(types[kind])
                    .Invoke(context, BindingFlags.DoNotWrapExceptions, null, [number], null);
            // That release wrote bytes as lists of numbers.
            Assert.All(rows.Where(static row => row.Kind == "Match"), row =>
                Assert.Equal(16 * 3 * sizeof(double), context.Get<Match>(row.Number).Layout!.Places.Count));
        });
        // Both files already hold account 10001, so a new computer must not be given that serial.
        Assert.NotEqual(10001, SignIn("Anna's computer").Serial);

        static bool IsStored(Type type) =>
            !type.IsAbstract && type.IsSubclassOf(typeof(Entity)) && !type.IsSubclassOf(typeof(TransientEntity));

        // Single makes a class without its own StorageName fail here, as the attributes of base
        // classes are not counted.
        static string KindOf(Type type) => (type.IsSubclassOf(typeof(PlayerPart)) ? "Player." : "")
            + type.GetCustomAttributes(false).OfType<StorageNameAttribute>().Single().Name;
    }

    /// <summary>
    /// Four clubs of players among those that exist from the start. The expected values are those of the release that has written the file.
    /// </summary>
    [Fact]
    public void Clubs_of_a_former_release_go_on_with_their_points()
    {
        // The three skips add up to 84 + 12 + 72 = 168 hours, a full week, so the club history
        // read at the end has an entry for the rank of the week.
        SkipHours(3.5 * 24);
        Restart(() => File.Copy(Path.Combine(AppContext.BaseDirectory, "storage", "clubs.db"), Database, overwrite: true));
        TestGame anna = SignIn("Anna's computer");
        rs_stage_guildlist room = anna.Ask<rs_stage_guildlist>(new rq_stage_guildlist { stageIndex = 2101 });
        Assert.Equal(
            "8:810 29:690 36:690 7:580 35:570 26:550 2:520 23:510 27:430 21:270 32:270 30:240 10046:230 16:210 28:160 9:130 11:130 22:110 "
            + "34:90 10043:80 5:70 14:70 12:50 39:50 3:30 13:30 18:30 40:30 19:20 33:10",
            Rows(room.guildSerial, room.stageScore));
        SkipHours(12);
        anna = SignInAgain(anna);
        SkipHours(3 * 24);
        anna = SignInAgain(anna);
        rs_guildlist clubs = anna.Ask<rs_guildlist>(new rq_guildlist { count = 50 });
        Assert.Equal(
            "21:23730 14:23080 2:22130 32:22100 37:21600 8:20820 1:20140 16:20130 10:19590 4:19500 6:19460 39:19350 23:19270 34:19200 "
            + "40:19120 17:18860 35:18860 18:18160 22:18130 25:18060 19:17410 5:17330 27:17100 38:16970 29:16930 36:15130 7:14930 31:14370 "
            + "12:14180 3:13540 20:13530 30:13530 24:13480 28:13170 26:13070 11:12670 9:12400 33:10570 13:8620 15:7060 10043:280 10042:190 "
            + "10045:0 10046:0",
            Rows(clubs.guildSerial, clubs.totalScore));
        // The rank of the week is not the place in the list of totals: club 2 stands third there
        // but was sixth in the week.
        Server.Do(static context =>
        {
            int[] ranks =
            [
                .. new[] { 10042, 10043, 1, 2, 3 }.Select(club =>
                    context.Clubs.Find(club)!.History.Find(static entry => entry.Kind == ClubEventKind.WeekRank)!.Number),
            ];
            Assert.Equal([42, 41, 22, 6, 28], ranks);
        });

        // Pairs the lists by position and keeps their order, so 8 and 810 become "8:810" and the
        // comparison covers the ranking as well as the points.
        static string Rows(List<int> clubs, List<int> points) =>
            string.Join(' ', clubs.Zip(points, static (club, points) => $"{club}:{points}"));
    }

    [Fact]
    public void Renamed_fields_are_found_and_unknown_ones_refuse_the_request()
    {
        Server.Do(static context => (context.Get<Chest>(7).Gold, context.Get<Chest>(7).Dust) = (780_777, 5));
        Restart();
        Server.Do(static context => Assert.Equal(780_777, context.Get<Treasure>(7).Coins));
        // Ruin knows neither a property Gold nor a former one, so this request must fail with one
        // log entry that names it. The last read then proves that the refused request left the
        // gold in the row.
        Server.Do(static context => context.Get<Ruin>(7).Silver = 1);
        Assert.Contains("Gold", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
        Restart();
        Server.Do(static context => Assert.Equal(780_777, context.Get<Chest>(7).Gold));
    }

    [Fact]
    public void Logins_and_commands_fail_for_an_account_that_a_later_release_has_written()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.Do(context => context.PlayerOf(anna.Serial).Get<LaterPurse>().Pearls = 1);
        Restart();
        TestGame again = Connect();
        Assert.Equal(2, again.SignInWith(anna.Ids).result);
        // Checked before the command runs, so that the single entry can only come from the login.
        Assert.Contains("Pearls", Assert.Single(Log), StringComparison.Ordinal);
        Assert.Contains("has failed", Server.RunCommand($"money {anna.Serial} gold 5"), StringComparison.Ordinal);
        Log.Clear();
    }

    /// <summary>
    /// Takes the place of the real purse under the same storage name. It has to list the stored
    /// properties it lacks, or reading the existing row would be refused as it is for Ruin.
    /// </summary>
    [StorageName("Purse"), FormerProperties(
        "Gold", "Diamonds", "Crystals", "PvpCoins", "SlotCoins", "ClubPoints", "Level", "Experience", "Grade", "StockedExperience")]
    sealed class LaterPurse : PlayerPart
    {
        public int Pearls { get; set; }
    }

    [StorageName("Chest")]
    sealed class Chest : Entity
    {
        public long Gold { get; set; }

        public int Dust { get; set; }
    }

    /// <summary>The chest in a later release, which has renamed the gold and dropped the dust.</summary>
    [StorageName("Chest"), FormerProperties("Dust")]
    sealed class Treasure : Entity
    {
        [StorageName("Gold")]
        public long Coins { get; set; }
    }

    /// <summary>The chest in a faulty release, which has forgotten the gold.</summary>
    [StorageName("Chest"), FormerProperties("Dust")]
    sealed class Ruin : Entity
    {
        public long Silver { get; set; }
    }
}
