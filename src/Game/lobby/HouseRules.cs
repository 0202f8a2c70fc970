namespace Felthaven.Game.Lobby;

/// <summary>The two texts that players agree to: the house rules, and what happens to their data.</summary>
static class HouseRules
{
    static readonly string[] names = ["Policy", "Term"];

    /// <summary>Loads both texts in the player's language, or in English where there is no translation.</summary>
    public static void Write(WebPage[] pages)
    {
        for (int i = 0; i < names.Length; i++)
        {
            if (!pages[i].Load($"{Texts.Language}_{names[i]}.html")) pages[i].Load($"English_{names[i]}.html");
        }
    }
}
