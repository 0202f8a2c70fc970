/*
 * Checks the binary form of table rows, as whole rows of every table and as single fields read by
 * TableReader. Rows of zero bytes are enough for the lengths, since a missing text takes just the
 * four bytes of its length. CountRows loads such bytes through DocumentTable and asks how many
 * rows came out.
 */
using System.Collections.Concurrent;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Tests.Data;

public class TableFormTests
{
    // Length in bytes of a row whose texts are all missing. Files of players, patches and servers rely on these lengths.
    const string lengths = """
        CueTable 60, GameTable 140, Level 24, Message 20, MessagePack 48, RankPrize 76, LeagueInfo 64, Shop 96, Spin 32, HighLow 136,
        Achievement 36, AttendanceEvent 44, AttendanceEven 44, AttendanceOdd 44, BilliardTable 32, mission 340, Piece 40, CueEvolution 92,
        CueLevelUp 44, StatPower 48, StatAim 48, StatSpin 48, StatTime 48, Material 40, Consumable 40, GoldBuy 40, Drop 36,
        FriendsInvite 60, LeagueVipInfo 28, MissionStage_v2 128, StageEventInfo 68, ClubLeagueInfo 36, ClubInfo 20, GuideInfo 32,
        SlotTable 96, SlotReelTable 24, SlotGachaTable 88, CharLevelUp 36, CharSkill 20, CharTable 84, CharCondition 24, CharSet 56,
        CountryCode 12, BestshotThumb 24, TrophyInfo 24, TimeEvent 44, GuildStageReward 444, ComboRewardItem 60, BoxInfo 184,
        EventMissionStage 144, EventMissionReward 20
        """;

    [Fact]
    public void Every_table_has_its_exact_layout()
    {
        // Trim takes away indentation and a possible CR, so each entry becomes a name and a
        // length.
        var expected = lengths.Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Trim().Split(' ')).ToList();
        // A table that is dropped both from the list above and from Tables.All would go unnoticed
        // by the next line, but not by this count.
        Assert.Equal(51, expected.Count);
        Assert.Equal(expected.Select(entry => entry[0]).Order(), Tables.All.Select(table => table.Name).Order());
        // Log.Error is shared, and xUnit runs test classes in parallel by default, so other
        // threads may report at the same time. For the same reason the check below looks for one
        // matching report among others.
        var errors = new ConcurrentQueue<string>();
        Log.Error = errors.Enqueue;
        foreach (var entry in expected)
        {
            // Reads two rows, and then the same without the last byte. If the second row is read all the same, the real rows are shorter.
            var length = int.Parse(entry[1]);
            var rows = entry[0] == "SlotGachaTable" ? 0 : 1; // rows of this table need a number as memo, and these have none
            // Rows of Level have 24 bytes, so 48 bytes must give 2 rows and 47 only 1. Were they
            // really longer, 48 bytes would not hold two. The name is compared along with the
            // count only so that a failure shows the table.
            Assert.Equal((entry[0], 2 * rows), (entry[0], CountRows(entry[0], 2 * length)));
            Assert.Equal((entry[0], rows), (entry[0], CountRows(entry[0], (2 * length) - 1)));
            // For SlotGachaTable both counts are 0, which leaves this report as the one sign that
            // the missing byte was noticed.
            Assert.Contains(errors, error => error.StartsWith($"Table {entry[0]} is damaged"));
        }
    }

    [Fact]
    public void A_row_is_read_byte_by_byte()
    {
        // Numbers are little-endian: E0000000 is 224, 03000000 the length of "kr" with its zero
        // byte, and 8B969800 is 10000011, a number that the record hands out as text.
        var country = Assert.Single(BS_COUNTRY_TABLE.Form.ReadRows(Convert.FromHexString("E0000000030000006B72008B969800")));
        Assert.Equal((224, "kr", "10000011"), (country.index, country.FlagName, country.CountryName));
    }

    [Theory]
    [InlineData("04000000 61620078", "ab")] // what follows the zero is padding
    [InlineData("02000000 6162", null)] // no zero, no text
    [InlineData("00000000", null)]
    [InlineData("01000000 00", "")]
    public void A_text_ends_at_its_zero_byte(string bytes, string? text)
    {
        // The number 7 after the text shows that the reader moves on by exactly the stated length,
        // wherever the zero byte was.
        var reader = new TableReader(Convert.FromHexString(bytes.Replace(" ", "") + "07000000"));
        Assert.Equal(text, reader.ReadString());
        Assert.Equal(7, reader.ReadInt32());
        Assert.False(reader.IsReadable || reader.IsCutShort);
    }

    /// <summary>
    /// The lengths are -1, then 9 with only two bytes left, and last a length that is itself cut
    /// short.
    /// </summary>
    [Theory]
    [InlineData("FFFFFFFF 0000")]
    [InlineData("09000000 0000")]
    [InlineData("0000")]
    public void A_text_with_an_impossible_length_ends_the_reading(string bytes)
    {
        var reader = new TableReader(Convert.FromHexString(bytes.Replace(" ", "")));
        Assert.Null(reader.ReadString());
        // Once reading has ended, numbers come out as -1 instead of throwing.
        Assert.Equal((-1, -1L, false), (reader.ReadInt32(), reader.ReadInt64(), reader.IsReadable));
    }

    static int CountRows(string table, int length)
    {
        var tables = new DocumentTable();
        var form = Tables.All.Single(form => form.Name == table);
        tables.Reload([new TextAsset(table, new byte[length])]);
        // The record type is known only at run time, as the type argument of the form, so the
        // generic GetDataCount has to be closed and called by reflection. GetMethod finds it by
        // name alone and would throw if it got an overload.
        var record = form.GetType().GenericTypeArguments[0];
        return (int)typeof(DocumentTable).GetMethod(nameof(DocumentTable.GetDataCount))!.MakeGenericMethod(record).Invoke(tables, null)!;
    }
}
