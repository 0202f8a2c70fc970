using System.Text.RegularExpressions;

namespace Felthaven.Game.Clubs.Chat;

/// <summary>Removes surplus spaces and formatting tags from what the player writes, and hides offensive words.</summary>
public static partial class ChatFilter
{
    const string Instead = "***";

    /// <summary>Offensive words in the system's language; null if there is no list for it.</summary>
    static string[]? Words =>
        AssetFiles.Instant.LoadAsset<TextAsset>($"Table/ChatFilter_{PlayerSetting.Instant.GetSystemLanguage()}.txt")?.Text.Split("\r\n");

    public static string FilteringMessage(string text)
    {
        if (Words is not { } words) return text;
        text = string.Join(' ', text.Split(' ', StringSplitOptions.RemoveEmptyEntries)).TrimEnd();
        text = Colours().Replace(Links().Replace(Shapes().Replace(text, ""), ""), "");
        return words.Where(static word => word != "")
            .Aggregate(text, static (clean, word) => clean.Replace(word, Instead, StringComparison.OrdinalIgnoreCase));
    }

    [GeneratedRegex(@"\[((\/?[bius])|(\/?su[bp]))\]")]
    private static partial Regex Shapes();

    [GeneratedRegex(@"(\[\/?url\=?\]?)|(\/\])")]
    private static partial Regex Links();

    [GeneratedRegex(@"\[(([0-9a-fA-F]{6,8})|(\-))\]")]
    private static partial Regex Colours();
}
