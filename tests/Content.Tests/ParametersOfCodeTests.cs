/*
 * Searches the C# code under src for parameters whose name occurs nowhere but in their
 * declaration, and fails with the keys of those not marked HasNoEffect.
 */
using System.Text.RegularExpressions;

namespace Felthaven.Content.Tests;

public partial class ParametersOfCodeTests
{
    /// <summary>Without the mark a designer would set such a parameter and wonder why nothing changes.</summary>
    [Fact]
    public void A_parameter_that_no_code_uses_is_marked_as_having_no_effect()
    {
        var code = SourceFolder.Code("src").Select(File.ReadAllText).ToList();
        // The code is searched as plain text, so a mention in a remark counts as a use too. The
        // declaration itself makes the 1 below.
        var words = code.SelectMany(text => Word().Matches(text).Select(word => word.Value))
            .GroupBy(word => word).ToDictionary(same => same.Key, same => same.Count());
        var silent =
            from text in code
            from Match parameter in Parameter().Matches(text)
            where words[parameter.Groups["name"].Value] == 1 && !parameter.Value.Contains("HasNoEffect")
            select parameter.Groups["key"].Value;
        Assert.Empty(silent);
    }

    [GeneratedRegex(@"\[Key\(""(?<key>\w+)""[^\]]*\)\] public \S+ (?<name>\w+)")]
    private static partial Regex Parameter();

    [GeneratedRegex(@"\b[A-Za-z]\w+")]
    private static partial Regex Word();
}
