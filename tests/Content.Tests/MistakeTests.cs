/*
 * Writes faulty sources and expects the check to name the file, the line and the mistake.
 * SourceFolder supplies all tables with only a header, so a case needs no more than the lines that
 * matter to it. Two tests differ: the one about missing texts reads them with TextSource directly,
 * since it adds a language, and the last one builds to see that no output appears. Each case has
 * an instance and thus a folder of its own.
 */
using Felthaven.Content.Languages;
using Felthaven.Core.Data;

namespace Felthaven.Content.Tests;

public sealed class MistakeTests : IDisposable
{
    readonly SourceFolder sources = new();

    public void Dispose() => sources.Dispose();

    [Theory]
    [InlineData("Piece", "index\tpiece_Colour", "tables/Piece.tsv(1): error CONTENT: Piece has no column \"piece_Colour\".")]
    [InlineData("Piece", "index\tpiece_Count\n5001\ttwo", "tables/Piece.tsv(2): error CONTENT: piece_Count: \"two\" is no whole number.")]
    [InlineData("Piece", "index\tpiece_Count\n5001\t3000000000", "Piece.tsv(2): error CONTENT: piece_Count: 3000000000 is too large.")]
    [InlineData("Piece", "index\tpiece_Count\n5001\t=2*(n", "Piece.tsv(2): error CONTENT: \"2*(n\" lacks \")\"")]
    [InlineData("Piece", "index\n5001\n\n# twice\n5001", "Piece.tsv(5): error CONTENT: Piece has a row 5001 already; 5002 is free.")]
    [InlineData("Piece", "index\tpiece_Name\n5001\t71000001", "Piece.tsv(2): error CONTENT: piece_Name: there is no text 71000001.")]
    [InlineData("Piece", "index\tpiece_CueIndex\n5001\t1126", "Piece.tsv(2): error CONTENT: piece_CueIndex: CueTable has no index 1126.")]
    [InlineData(
        "Shop", "index\tshop_Type\tshop_ItemIndex\n1\tCUE\t1126", "Shop.tsv(2): error CONTENT: shop_ItemIndex: CueTable has no row 1126.")]
    [InlineData("Shop", "index\tshop_Type\n1\tCAKE", "Shop.tsv(2): error CONTENT: shop_Type: \"CAKE\" is no name of ESHOP_SHOP_TYPE.")]
    [InlineData(
        "StatAim",
        "index\tLvlUp_ID\tLvl\n1..30\t7\t=n\n32..60\t7\t=n+31",
        "StatAim.tsv(2): error CONTENT: StatAim, LvlUp_ID 7: Lvl 31 is missing.")]
    [InlineData("TrophyInfo", "index\ttrophyFile\n1\tcup", "TrophyInfo.tsv(2): error CONTENT: trophyFile: there is no sprite \"cup_off\".")]
    [InlineData(
        "Shop", "index\tshop_PaymentType\n1\t9", "Shop.tsv(2): error CONTENT: shop_PaymentType: ESHOP_PAYMENT_TYPE has no number 9.")]
    [InlineData(
        "SlotGachaTable", "index\tmeno\n1\tjackpot", "SlotGachaTable.tsv(2): error CONTENT: meno: SLOT_TREE_TYPE has no number jackpot.")]
    [InlineData("Drop", "index\tDropType\tDropItem\n1\t104\t3999", "Drop.tsv(2): error CONTENT: DropItem: CharTable has no row 3999.")]
    [InlineData(
        "ComboRewardItem",
        "index\tReward_Type\tReward_Item\n1\t1|7\t0|3999",
        "ComboRewardItem.tsv(2): error CONTENT: Reward_Item: CharTable has no row 3999.")]
    [InlineData("TimeEvent", "index\tEvenType\tParam1\n1\t4\t8009", "TimeEvent.tsv(2): error CONTENT: Param1: BoxInfo has no row 8009.")]
    [InlineData(
        "MissionStage_v2",
        "index\tmissionPath\n1\tnosuch",
        "MissionStage_v2.tsv(2): error CONTENT: missionPath: there is no file missions/nosuch.json.")]
    [InlineData(
        "GameTable",
        "index\tgame_RoomEntranceMoney\n1101\t-100",
        "GameTable.tsv(2): error CONTENT: game_RoomEntranceMoney: -100 is below 0.")]
    [InlineData("Drop", "index\tRate\n1..2\t=100-60*n", "Drop.tsv(2): error CONTENT: Rate: -20 is below 0.")]
    [InlineData(
        "GameTable",
        "index\tgame_RoomEntranceLv\n1101\t999",
        "GameTable.tsv(2): error CONTENT: game_RoomEntranceLv: Level has no index 999.")]
    [InlineData("CharTable", "index\tReward_slot_index\n3100\t9\t9", "CharTable.tsv(2): error CONTENT: 3 cells, but 2 columns.")]
    public void A_mistake_in_a_table_is_shown_where_it_is(string table, string text, string error) =>
        Assert.Contains(error, sources.Write($"tables/{table}.tsv", text).Check());

    [Theory]
    [InlineData("10000001\t\tYou win {0}\tVocê ganha {0}", "Text 10000001 lacks #.")]
    [InlineData("10000001\t\tYou win {0}\t\tGanas {0}", "Text 10000001 lacks Portuguese.")]
    [InlineData("10000001\t\tYou win {0}\tVocê ganha {0}\tGanas", "Text 10000001 has other placeholders in Spanish than in English ({0}).")]
    [InlineData("10000001\t\tYou win\tVoc\uFFFD ganha\tGanas", "Text 10000001 has letters that aren't saved as UTF-8.")]
    [InlineData("win\t\tYou win\tVocê ganha\tGanas", "\"win\" is no key; keys are numbers.")]
    public void A_mistake_in_a_text_is_shown_where_it_is(string text, string error) => Assert.Contains(
        "texts/match.tsv(2): error CONTENT: " + error.Replace("#", SourceFolder.FinishedLanguages[^1]),
        sources.WriteText("texts/match.tsv", text).Check());

    [Fact]
    public void A_text_whose_number_is_taken_is_reported_with_a_free_number()
    {
        string mistakes = sources.Write(
            "texts/match.tsv", LinesOf("10000001\t\tOne", "10000002\t\tTwo", "10000001\t\tThree", "10000001\t\tFour")).Check();
        Assert.Contains(
            "texts/match.tsv(4): error CONTENT: Text 10000001 already stands in texts/match.tsv(2); 10000003 is free.", mistakes);
        // The second duplicate gets another number than the first, so a designer can follow both
        // messages without making a new clash.
        Assert.Contains("10000004 is free.", mistakes);
    }

    [Fact]
    public void Missing_texts_are_in_English_and_only_reported_for_finished_languages()
    {
        // Element 1 is the row below the header, with \"Play\" in each language of TextBook but no
        // cell for Latin.
        string header = $"key\tname\t{string.Join('\t', TextBook.Languages).ToLowerInvariant()}",
            line = LinesOf("10000001\t\tPlay").Split('\n')[1];
        // Latin is lacking in two ways: the first row of begun.tsv ends before its column, and
        // ahead.tsv has no such column.
        sources.Write("begun.tsv", $"{header}\tlatin\n{line}\n{line.Replace("10000001", "10000002")}\tLude\n")
            .Write("ahead.tsv", $"{header}\n{line.Replace("10000001", "10000003")}\n");
        // Latin was added last, so ^1 is its text. Where it is missing, the English one takes its
        // place.
        Assert.Equal(
            "Play Lude Play", string.Join(' ', Read(isUnfinished: true, out Problems none).All.Select(text => text.Translations[^1])));
        Assert.Empty(none.Found);
        Read(isUnfinished: false, out Problems missing);
        // One problem for the missing word in begun.tsv, one for ahead.tsv, which lacks the whole column.
        Assert.Equal(2, missing.Found.Count);

        TextSource Read(bool isUnfinished, out Problems problems)
        {
            // The problems are assigned within the call so that the caller gets the same object
            // that the source reports to.
            TextSource texts = new(problems = new(), [.. GameLanguage.All, new("Latin", "Latina", "la") { IsUnfinished = isUnfinished }]);
            texts.Read(sources.PathOf("begun.tsv"));
            texts.Read(sources.PathOf("ahead.tsv"));
            texts.End();
            return texts;
        }
    }

    [Theory]
    [InlineData("MAX_WIN_CHESTS 3", "\"MAX_WIN_CHESTS 3\" names no parameter with a value.")]
    [InlineData("MAX_WIN_CHEST_COUNT many", "Parameter MAX_WIN_CHEST_COUNT: \"many\" does not fit.")]
    [InlineData("CUE_OPTION_KISSSHOW CueRare", "Parameter CUE_OPTION_KISSSHOW changes nothing in this game.")]
    [InlineData("TIP_LOCALIZE_END 10300401", "There is no text 10300401 for a tip.", "TIP_LOCALIZE_START 10300401")]
    public void A_mistake_in_a_parameter_is_shown_where_it_is(string line, string error, string before = "# Chests") =>
        Assert.Contains("BPConfig.txt(2): error CONTENT: " + error, sources.Write("BPConfig.txt", $"{before}\n{line}\n").Check());

    [Theory]
    [InlineData("missions/first.json", "{\n\"title\": \"1\",\n\"waves\": [{ \"cueball\"", 3, "Expected")]
    [InlineData("missions/first.json", "{ \"gamemode\": 2, \"waves\": [{}] }", 1, "The stage has no title.")]
    [InlineData(
        "missions/first.json", "{\n\"title\": \"76300099\",\n\"gamemode\": 2, \"waves\": [{}] }", 2, "There is no text \"76300099\".")]
    [InlineData(
        "missions/first.json",
        "{ \"gamemode\": 2, \"waves\": [{ \"initballs\": [{ \"index\": 0, \"pos\": [0.5, 0] }] }] }",
        1, "In wave 1 a ball lies beyond the cushions")]
    [InlineData(
        "missions/first.json",
        "{ \"gamemode\": 2, \"waves\": [{ \"initballs\": [{ \"index\": 0, \"pos\": [0, 0] }, { \"index\": 2, \"pos\": [0, 0.05] }] }] }",
        1, "in another one.")]
    [InlineData("missions/first.json", "{ \"gamemode\": 2, \"waves\": [{ \"initballs\": [] },\n{ \"initballs\": [{ \"index\": 1, \"pos\": [0, 0] }, { \"index\": 1, \"pos\": [0, 0.5] }] }] }", 2, "In wave 2 ball 1 lies there twice.")]
    [InlineData(
        "missions/first.json",
        "{ \"gamemode\": 2, \"waves\": [{\n\"initballs\": [{ \"index\": 3, \"pos\": [0, 0] }] }] }",
        2,
        "In wave 1 lies a ball 3, but they count from 0 to 2.")]
    [InlineData("files/Events.tsv", "kind\ngarbage\tline", 2, "An event has six fields between tabs:")]
    [InlineData("files/Events.tsv", "kind\npage\t5\t8\tFriday\tdance.jpg\t", 2, "An event has six fields between tabs:")]
    [InlineData("files/Events.tsv", "kind\npage\t5\t7\tFriday\tdance.jpg\tdance", 2, "A page leads to a race, a cup or nowhere")]
    public void A_mistake_in_a_stage_or_an_event_is_shown_where_it_is(string file, string text, int line, string error)
    {
        string said = sources.Write(file, text).Check();
        Assert.Contains($"{file}({line}): error CONTENT: ", said);
        // Checked apart from the place, because some cases give only words from the middle or the
        // end of a message.
        Assert.Contains(error, said);
    }

    /// <summary>
    /// The file is called .csv but has tabs. The first case has nine fields; the second has ten, so
    /// the same message also answers a value that doesn't fit. Chapter and step are the second and
    /// third field, and together they must be unique, even if the index differs.
    /// </summary>
    [Theory]
    [InlineData("1\t1\t1\twelcome\t0\t10000001\t10000002\t10000001\t", "A step has ten fields between tabs;")]
    [InlineData("1\t1\t1\twelcome\t24\t\t\t\t\t", "A step has ten fields between tabs;")]
    [InlineData("1\t1\t1\twelcome\t0\t10000001\t10000002\t10000001\t\t", "There is no text \"10000002\".")]
    [InlineData("1\t1\t1\t\t7\t\t\t\t\t\r\n2\t1\t1\t\t7\t\t\t\t\t", "Chapter 1 has a step 1 already.", 3)]
    [InlineData("1\t1\t1\tplay\t15\t1301\t\t\t\t", "GameTable has no room 1301.")]
    public void A_mistake_in_the_tutorial_is_shown_where_it_is(string steps, string error, int line = 2) => Assert.Contains(
        $"files/Table/Tutorial_Table.csv({line}): error CONTENT: {error}",
        sources.WriteText("texts/tutorial.tsv", "10000001\t\tHi\tOi\tHola")
            .Write("files/Table/Tutorial_Table.csv", "index\tchapter\r\n" + steps + "\r\n").Check());

    [Fact]
    public void Nothing_is_written_while_there_are_mistakes()
    {
        sources.Write("tables/Drops.tsv", "index");
        var (result, said) = sources.Build();
        // Comparing all that was said also proves that the empty tables of SourceFolder cause no
        // messages of their own.
        Assert.Equal((1, "tables/Drops.tsv(1): error CONTENT: The game has no table of this name."), (result, said.Trim()));
        Assert.False(Directory.Exists(sources.Output));
    }

    /// <summary>A file of texts that have the same words in every language.</summary>
    static string LinesOf(params string[] texts)
    {
        string header = $"key\tname\t{string.Join('\t', TextBook.Languages).ToLowerInvariant()}";
        return $"{header}\n{string.Join('\n', texts.Select(Row))}\n";

        // Element 2 is the text after key and name. It is repeated for each language but the
        // first, which has it already: with three languages \"One\" becomes One, One, One.
        static string Row(string text) => text + string.Concat(TextBook.Languages.Skip(1).Select(_ => "\t" + text.Split('\t')[2]));
    }
}
