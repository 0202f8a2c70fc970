/*
 * Checks that what one version of the code has stored can be read by another, or is refused
 * without harm to the row. One test puts an older database in place and loads its rows through the
 * types that carry their names. The others write through one class and, after a Restart, read the
 * same stored name through a class with different fields. Expected refusals are looked up in Log
 * and then cleared from it.
 */
using System.Reflection;
using Felthaven.Server.Keeping;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Working;

namespace Felthaven.Server.Tests.Keeping;

/// <summary>What players own survives every change of the code.</summary>
public sealed class ReleaseTests : ServerTest
{
    /// <summary>Ten players of a former release, with all that there was to own then, and two of them in a match.</summary>
    [Fact]
    public void Accounts_of_a_former_release_are_all_there()
    {
        (long Serial, long Gold)[] players =
        [
            (10001, 5884), (10006, 2507119), (10038, 8254), (10043, 2509489), (10075, 11087),
            (10080, 2511809), (10112, 13294), (10117, 2514529), (10149, 15764), (10154, 2516999),
        ];
        List<(string Kind, long Number)> rows = [];
        // The file can be replaced only while no server uses it, so the copy happens inside
        // Restart. The rows are listed there too, and show what the file held.
        Restart(() =>
        {
            File.Copy(Path.Combine(AppContext.BaseDirectory, "keeping", "accounts.db"), Database, overwrite: true);
            rows = ListKept();
        });
        Server.Do(work =>
        {
            Assert.Equal(players.Select(static player => player.Gold), players.Select(player => work.PlayerOf(player.Serial).Purse.Gold));
            // Maps stored names to types, such as "Player.Purse" for a PlayerPart. A type without
            // a KeptAs name or two types with the same name fail here. Only the server's assembly
            // is searched, because the classes at the end of this test share names on purpose.
            var types = typeof(Kept).Assembly.GetTypes().Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Kept)) && !type.IsSubclassOf(typeof(Passing)))
                .ToDictionary(static type => (type.IsSubclassOf(typeof(PlayerPart)) ? "Player." : "") + type.GetCustomAttributes(false).OfType<KeptAsAttribute>().Single().Name);
            // The type is known only at run time, so Get is called by reflection. A stored kind
            // without a type fails at the lookup, and DoNotWrapExceptions lets an error in Get
            // appear as itself.
            foreach ((string kind, long number) in rows) typeof(Work).GetMethod(nameof(Work.Get))!.MakeGenericMethod(types[kind]).Invoke(work, BindingFlags.DoNotWrapExceptions, null, [number], null);
            // That release wrote bytes as lists of numbers.
            Assert.All(rows.Where(static row => row.Kind == "Match"), row => Assert.Equal(16 * 3 * sizeof(double), work.Get<Match>(row.Number).Layout!.Places.Count));
        });
        Assert.NotEqual(10001, SignIn("Anna's computer").Serial);
    }

    [Fact]
    public void Renamed_fields_are_found_and_unknown_ones_refuse_the_request()
    {
        Server.Do(static work => (work.Get<Chest>(7).Gold, work.Get<Chest>(7).Dust) = (780_777, 5));
        Restart();
        // Coins finds the value under its stored name "Gold", and the stored Dust is accepted
        // because KeptOnce lists it.
        Server.Do(static work => Assert.Equal(780_777, work.Get<Treasure>(7).Coins));
        // Ruin neither declares Gold nor lists it in KeptOnce. The request is refused, the log
        // names the field, and the gold is still there after the restart below.
        Server.Do(static work => work.Get<Ruin>(7).Silver = 1);
        Assert.Contains("Gold", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
        Restart();
        Server.Do(static work => Assert.Equal(780_777, work.Get<Chest>(7).Gold));
    }

    [Fact]
    public void Signing_in_fails_for_an_account_that_a_later_release_has_written()
    {
        TestGame anna = SignIn("Anna's computer");
        // Stores a field in the purse that the server's own class doesn't know, which makes the
        // login below answer 2.
        Server.Do(work => work.PlayerOf(anna.Serial).Get<LaterPurse>().Pearls = 1);
        Restart();
        TestGame again = Connect();
        Assert.Equal(2, again.SignInWith(anna.Ids).result);
        Assert.Contains("Pearls", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
    }

    /// <summary>
    /// These fields may be in a stored purse but aren't declared here. Without the list, loading
    /// the purse as LaterPurse would be refused.
    /// </summary>
    [KeptAs("Purse"), KeptOnce("Gold", "Diamonds", "Crystals", "PvpCoins", "SlotCoins", "ClubPoints", "Level", "Experience", "Grade", "StockedExperience")]
    sealed class LaterPurse : PlayerPart
    {
        public int Pearls { get; set; }
    }

    [KeptAs("Chest")]
    sealed class Chest : Kept
    {
        public long Gold { get; set; }

        public int Dust { get; set; }
    }

    /// <summary>The chest in a later release, which has renamed the gold and dropped the dust.</summary>
    [KeptAs("Chest"), KeptOnce("Dust")]
    sealed class Treasure : Kept
    {
        [KeptAs("Gold")]
        public long Coins { get; set; }
    }

    /// <summary>The chest in a faulty release, which has forgotten the gold.</summary>
    [KeptAs("Chest"), KeptOnce("Dust")]
    sealed class Ruin : Kept
    {
        public long Silver { get; set; }
    }
}
