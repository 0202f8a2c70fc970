/*
 * Loads the built-in tables from the resources directory beside the tests and checks that their
 * rows fit together as the game's code needs them. The constructor fills the tables, and xUnit
 * makes a new instance for each test, so every test starts from freshly loaded data. Some tests
 * read rows directly through FindList and FindData, others through views such as CueChains,
 * RoomLists and SlotViews, which are built on the loaded tables. The assertions hold relations
 * between tables, for instance between the price of a cue and its stats, and numbers of rows that
 * have to exist.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;

namespace Felthaven.Core.Tests.Data;

/// <summary>The data that players get, read as the game reads it. The build has checked its keys and references before.</summary>
public class GameDataTests
{
    static readonly string resources = Path.Combine(AppContext.BaseDirectory, "resources");
    readonly DocumentTable tables = new();

    public GameDataTests() => tables.LoadBuiltIn(resources);

    [Fact]
    public void Every_cue_can_be_shown_and_raised_to_its_top()
    {
        var cues = new CueChains(tables);
        Assert.All(tables.FindList<BS_CUETABLE>()!, cue =>
        {
            // A missing row fails here as well, because reading Cue_File from null throws.
            Assert.All(Enumerable.Range(1, 6), grade => Assert.NotEqual("", cues.EvolutionTable(cue.index, grade)!.Cue_File));
            Assert.All(Enumerable.Range(1, 60), level => Assert.NotNull(cues.LevelUpTable(cue.index, level)));
            // Enum.GetValues sorts by unsigned value, so the slice takes the four lowest values of
            // CueStat. A new value placed among them would shift what is checked.
            Assert.All(Enumerable.Range(1, 60), level =>
                Assert.All(Enum.GetValues<CueStat>()[..4], part => Assert.NotNull(cues.PartTable(cue.index, part, level))));
        });
    }

    /// <summary>The collection shows each cue with its greatest number of stars, so there must be a way to get it with that many.</summary>
    [Fact]
    public void The_collection_shows_each_cue_with_the_most_stars_it_can_have()
    {
        // The reward type that marks a cue in a mission. At such a step mission_RewardMoneyType1
        // holds the index of the cue and mission_RewardValue11 its stars.
        const int Cue = 2;
        // Gathers pairs of cue index and stars from three sources: shop offers, cues made of
        // pieces, and mission rewards. A lookup gives an empty sequence for an unknown key, so a
        // cue without a source makes Max throw below, and the test fails for it too.
        ILookup<int, int> stars = tables.FindList<BS_SHOPTABLE>()!.Where(static row => row.shop_Type == BS_DATA.ESHOP_SHOP_TYPE.CUE)
            .Select(static row => (row.shop_ItemIndex, row.shop_Param_1))
            .Concat(tables.FindList<BS_CUE_PIECE>()!.Select(static row => (row.piece_CueIndex, row.piece_Evolution)))
            .Concat(tables.FindList<BS_MISSION>()!.SelectMany(static row => row.mission_RewardMoneyType1.Zip(row.mission_RewardValue11)
                .Where((_, step) => row.mission_RewardType1[step] == Cue)))
            .ToLookup(static given => given.Item1, static given => given.Item2);
        // Equality holds both ways. If a cue is given with 1, 3 and 5 stars, Max_Evolution must be
        // 5: with 6 the collection would show what nobody can get, with 4 a source would give more
        // than the greatest number.
        Assert.All(tables.FindList<BS_CUETABLE>()!, cue => Assert.Equal(stars[cue.index].Max(), cue.Max_Evolution));
    }

    [Fact]
    public void No_cue_is_worse_than_one_for_half_its_price()
    {
        // This cue counts as free, so it is a cheap rival of every offer with a price (0 * 2 <=
        // price), and those offers must be at least as good.
        const int First = 1101;
        CueChains cues = new(tables);
        (BS_CUETABLE Cue, float Price, int[] Stats)[] sold = [.. tables.FindList<BS_SHOPTABLE>()!
            .Where(static row => row is { shop_Type: BS_DATA.ESHOP_SHOP_TYPE.CUE, shop_PaymentCost: > 0 })
            .Select(row => (
                tables.FindData<BS_CUETABLE>(row.shop_ItemIndex)!,
                row.shop_ItemIndex == First ? 0 : InGold(row),
                cues.StatsOf(row.shop_ItemIndex, row.shop_Param_1)))];
        // Without enough offers the loops below would pass with little or nothing to compare.
        Assert.True(sold.Length > 20);
        foreach (var dear in sold)
        {
            // An offer for 2000 gold is held against one for 1000 but not against one for 1001.
            // Leaving out the offer itself matters only at price 0, where 0 * 2 <= 0 would match.
            foreach (var cheap in sold.Where(other => other != dear && other.Price * 2 <= dear.Price)) Compare(dear, cheap, cheap.Stats);
            // Cues of the same rareness differ by price alone. A rarer one is never worse, however many stars the other has.
            foreach (var plain in sold.Where(other => other.Cue.Rareness < dear.Cue.Rareness))
                Compare(dear, plain, cues.StatsOf(plain.Cue.index, plain.Cue.Max_Evolution));
        }

        // This goes through all cues, sold or not. Each further star must raise each stat by at
        // least 1: a stat of 40 with two stars needs 41 or more with three, and never above
        // PAM.MaxStat. A cue with a single star has nothing to compare.
        Assert.All(tables.FindList<BS_CUETABLE>()!, cue =>
        {
            // Cues made of pieces and those for a level have more stars than the same ones from the shop.
            for (int stars = 2; stars <= cue.Max_Evolution; stars++)
                Assert.All(
                    cues.StatsOf(cue.index, stars).Zip(cues.StatsOf(cue.index, stars - 1)),
                    static stat => Assert.InRange(stat.First, stat.Second + 1, PAM.MaxStat));
        });

        // The switch binds tighter than the multiplication, so it chooses only the rate: 5 gems
        // become 500 gold, and any type other than gold and gems counts 200 each.
        static float InGold(BS_SHOPTABLE row) => row.shop_PaymentCost * row.shop_PaymentType switch
        {
            BS_DATA.ESHOP_PAYMENT_TYPE.GOLD => 1,
            BS_DATA.ESHOP_PAYMENT_TYPE.GEM => 100,
            _ => 200,
        };

        // The stats to beat come as a separate argument because the caller may want them for more
        // stars than the offer has. The tuple of the other cue only serves the message.
        static void Compare(
            (BS_CUETABLE Cue, float Price, int[] Stats) better, (BS_CUETABLE Cue, float Price, int[] Stats) than, int[] stats)
        {
            for (int stat = 0; stat < stats.Length; stat++)
            {
                // In its speciality the better cue must be ahead by at least 1, elsewhere a tie is
                // enough. Against a stat of 30 it needs 31 with the speciality and 30 without.
                int least = stats[stat] + (better.Cue.speciality_IDBool[stat] ? 1 : 0);
                Assert.True(
                    better.Stats[stat] >= least,
                    $"{better.Cue.Memo} has {(CueStat)stat} {better.Stats[stat]}, and {than.Cue.Memo} {stats[stat]}.");
            }
        }
    }

    [Fact]
    public void Every_game_has_rooms_for_beginners()
    {
        // The lists are built with default parameters, so a room that those switch off doesn't
        // count.
        var rooms = new RoomLists(tables, new());
        Assert.All([rooms.GameTable8Ball, rooms.GameTable9Ball, rooms.GameTable3Cushions], list =>
            Assert.Contains(list, room => room is { game_RoomEntranceLv: <= 1, game_ServiceType: false }));
    }

    [Fact]
    public void Slot_machines_show_all_their_prizes()
    {
        var slots = new SlotViews(tables);
        // The check below would pass for an empty table, so the number of machines is fixed first.
        // A sixth machine needs a change here.
        Assert.Equal(5, tables.GetDataCount<BS_SLOT_TABLE>());
        // SlotViews leaves the amount at int.MaxValue for a tree that no outcome of the group
        // leads to, so any other amount shows that the prize can be won.
        Assert.All(tables.FindList<BS_SLOT_TABLE>()!, machine => Assert.All(Enum.GetValues<BS_DATA.SLOT_TREE_TYPE>(), tree =>
            Assert.NotEqual(int.MaxValue, slots.SlotGacha_ByGroupInfo[machine.spin_Reward][tree].Amount)));
    }

    [Fact]
    public void The_large_prize_lies_on_the_last_day_of_every_month()
    {
        const int Cue = 2;
        // February has 29 days because the loop asks for 2028, a leap year. Another year below may
        // need 28 here.
        int[] lengths = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
        for (int month = 1; month <= lengths.Length; month++)
        {
            BS_ATTENDANCE[] days = RewardMonth.Days(tables, new DateTime(2028, month, 1));
            Assert.Equal(lengths[month - 1], days.Length);
            // FindIndex gives the first match, so this also proves that no earlier day gives a
            // cue. A month without any gives -1 and fails.
            Assert.Equal(days.Length - 1, Array.FindIndex(days, static day => day.Attendance_Reward_Type == Cue));
        }
    }

    /// <summary>Rows that code asks for by number. Without one of them a menu stays empty or a button dead.</summary>
    [Fact]
    public void Rows_that_code_names_exist()
    {
        // The second argument of Range is a count, so these are the rows 101 to 111.
        Needs<BS_BESTSHOT_THUMB>(Enumerable.Range(101, 11));
        Needs<BS_BOXTABLE>([8001, 8002, 8003]);
        Needs<BS_CHAR_GLOBAL>([3202]);
        Needs<BS_CLUB_LEAGUE>([2, 4, 8, 16, 32]);
        Needs<BS_GAMETABLE>([1102, 1301, 2301, 2302, 4301, 10000]);
        Needs<BS_LEAGUETABLE>(Enumerable.Range(101, 7));
        Needs<BS_MATERIAL>([2000, 2001, 2002, 2003, 2006, 2007, 2008, 2100, 2200]);
        Needs<BS_MISSION>([1000, 1001, 1002]);
        // 1 << 16 is 65536, so the nine rows are 65537 to 65545.
        Needs<BS_MISSIONSTAGE>(Enumerable.Range((1 << 16) + 1, 9));
        Needs<BS_RANKPRIZETABLE>([101, 102, 103, 104, 105, 106, 200, 300, 400, 500]);
        Needs<BS_SHOPTABLE>([110000, 110001, 110004, 110005, 110006, 110007, 110008, 110009, 111000, 170001, 250001]);
        Needs<BS_TIME_EVENT>([1002]);
        Assert.Null(tables.FindData<BS_GAMETABLE>(41));

        // The game opens the timed free box as soon as it arrives. If the shop's free box were the same one, it would be opened twice.
        Assert.NotEqual(tables.FindData<BS_TIME_EVENT>(1002)!.Param1, tables.FindData<BS_SHOPTABLE>(250001)!.shop_BoxIndex);
        Assert.All([1, 2], kind => Assert.Equal(7, tables.FindList<BS_ATTENDANCE_EVENT>()!.Count(gift => gift.Attendance_Type == kind)));
        Assert.Equal(
            (1_000_000, BS_DATA.ESHOP_PAYMENT_TYPE.GOLD),
            ((int)tables.FindData<BS_SHOPTABLE>(110004)!.shop_PaymentCost, tables.FindData<BS_SHOPTABLE>(110004)!.shop_PaymentType));

        // Assert.All tries every index before it fails, so one run names all missing rows of a
        // table by type and number.
        void Needs<T>(IEnumerable<int> indexes) where T : BS_BASE_DATA =>
            Assert.All(indexes, index => Assert.True(tables.FindData<T>(index) != null, $"{typeof(T).Name} {index}"));
    }
}
