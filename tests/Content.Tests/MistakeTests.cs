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
    [InlineData("Piece", "index\n5001\n\n# twice\n5001", "Piece.tsv(5): error CONTENT: Piece has a row 5001 already.")]
    [InlineData("Piece", "index\tpiece_Name\n5001\t71000001", "Piece.tsv(2): error CONTENT: piece_Name: there is no text 71000001.")]
    [InlineData("Piece", "index\tpiece_CueIndex\n5001\t1126", "Piece.tsv(2): error CONTENT: piece_CueIndex: CueTable has no index 1126.")]
    [InlineData("Shop", "index\tshop_Type\tshop_ItemIndex\n1\tCUE\t1126", "Shop.tsv(2): error CONTENT: shop_ItemIndex: CueTable has no row 1126.")]
    [InlineData("Shop", "index\tshop_Type\n1\tCAKE", "Shop.tsv(2): error CONTENT: shop_Type: \"CAKE\" is no name of ESHOP_SHOP_TYPE.")]
    [InlineData("StatAim", "index\tLvlUp_ID\tLvl\n1..30\t7\t=n\n32..60\t7\t=n+31", "StatAim.tsv(2): error CONTENT: StatAim, LvlUp_ID 7: Lvl 31 is missing.")]
    [InlineData("TrophyInfo", "index\ttrophyFile\n1\tcup", "TrophyInfo.tsv(2): error CONTENT: trophyFile: there is no sprite \"cup_off\".")]
    [InlineData("CharTable", "index\tReward_slot_index\n3100\t9\t9", "CharTable.tsv(2): error CONTENT: 3 cells, but 2 columns.")]
    public void A_mistake_in_a_table_is_shown_where_it_is(string table, string text, string error) =>
        Assert.Contains(error, sources.Write($"tables/{table}.tsv", text).Check());

    [Theory]
    [InlineData("10000001\tYou win {0}\tVocê ganha {0}", "Text 10000001 has 2 languages instead of 3.")]
    [InlineData("10000001\tYou win {0}\t\tGanas {0}", "Text 10000001 lacks Portuguese.")]
    [InlineData("10000001\tYou win {0}\tVocê ganha {0}\tGanas", "Text 10000001 has other placeholders in Spanish than in English ({0}).")]
    [InlineData("win\tYou win\tVocê ganha\tGanas", "\"win\" is no key; keys are numbers.")]
    public void A_mistake_in_a_text_is_shown_where_it_is(string text, string error) => Assert.Contains(
        "texts/match.tsv(2): error CONTENT: " + error,
        sources.Write("texts/match.tsv", "key\tenglish\tportuguese\tspanish\n" + text).Check());

    [Theory]
    [InlineData("MAX_WIN_CHESTS 3", "\"MAX_WIN_CHESTS 3\" names no parameter with a value.")]
    [InlineData("MAX_WIN_CHEST_COUNT many", "Parameter MAX_WIN_CHEST_COUNT: \"many\" does not fit.")]
    public void A_mistake_in_a_parameter_is_shown_where_it_is(string line, string error) =>
        Assert.Contains("BPConfig.txt(2): error CONTENT: " + error, sources.Write("BPConfig.txt", $"# Chests\n{line}\n").Check());

    [Theory]
    [InlineData("1\t1\t1\twelcome\t0\t10000001\t10000002\t10000001\t", "A step has ten fields between tabs;")]
    [InlineData("1\t1\t1\twelcome\t24\t\t\t\t\t", "A step has ten fields between tabs;")]
    [InlineData("1\t1\t1\twelcome\t0\t10000001\t10000002\t10000001\t\t", "There is no text \"10000002\".")]
    [InlineData("1\t1\t1\t\t7\t\t\t\t\t\r\n2\t1\t1\t\t7\t\t\t\t\t", "Chapter 1 has a step 1 already.", 3)]
    [InlineData("1\t1\t1\tplay\t15\t1301\t\t\t\t", "GameTable has no room 1301.")]
    public void A_mistake_in_the_tutorial_is_shown_where_it_is(string steps, string error, int line = 2) => Assert.Contains(
        $"files/Table/Tutorial_Table.csv({line}): error CONTENT: {error}",
        sources.Write("texts/tutorial.tsv", "key\tenglish\tportuguese\tspanish\n10000001\tHi\tOi\tHola")
            .Write("files/Table/Tutorial_Table.csv", "index\tchapter\r\n" + steps + "\r\n").Check());

    [Fact]
    public void Nothing_is_written_while_there_are_mistakes()
    {
        sources.Write("tables/Drops.tsv", "index");
        var (result, said) = sources.Build();
        Assert.Equal((1, "tables/Drops.tsv(1): error CONTENT: The game has no table of this name."), (result, said.Trim()));
        Assert.False(Directory.Exists(sources.Output));
    }
}
