using System.Text.RegularExpressions;

namespace Felthaven.Content.Tests;

public partial class TextsOfCodeTests
{
    /// <summary>Keys are the only strings of seven or eight digits in the game's code. A player would see the bare number.</summary>
    [Fact]
    public void Every_text_that_code_names_is_written()
    {
        var texts = new Sources(Path.Combine(SourceFolder.Root, "content")).Texts;
        var missing =
            from file in SourceFolder.Code("src/Game")
            from Match key in Key().Matches(File.ReadAllText(file))
            where !texts.Has(key.Groups[1].Value)
            select $"{Path.GetFileName(file)}: {key.Value}";
        Assert.Empty(missing);
    }

    [GeneratedRegex("\"([0-9]{7,8})\"")]
    private static partial Regex Key();
}
