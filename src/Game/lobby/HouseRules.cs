namespace Felthaven.Game.Lobby;

/// <summary>The two texts that a player agrees with: the house rules, and what happens to his data.</summary>
static class HouseRules
{
    static readonly string[] names = ["Policy", "Term"];

    /// <summary>In the player's language, or in English while nobody has translated them.</summary>
    public static void Write(WebPage[] pages)
    {
        for (int i = 0; i < names.Length; i++)
        {
            if (!pages[i].Load($"{Texts.Language}_{names[i]}.html")) pages[i].Load($"English_{names[i]}.html");
        }
    }
}
