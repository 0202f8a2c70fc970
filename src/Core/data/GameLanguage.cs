namespace Felthaven.Core.Data;

/// <summary>A language of the game. To add one, begin with a line in <see cref="All"/>.</summary>
/// <param name="Name">The English name, which is also used for files and columns of texts.</param>
/// <param name="NativeName">The name in the language itself.</param>
/// <param name="Code">The two-letter code that operating systems and names of pictures use.</param>
public sealed record GameLanguage(string Name, string NativeName, string Code)
{
    /// <summary>
    /// Whether the translation is incomplete. Missing texts are in the first language, and only players who ask for it by name can choose
    /// it.
    /// </summary>
    public bool IsUnfinished { get; init; }

    /// <summary>The first language is the model for translators, and is used if the game doesn't have the player's own.</summary>
    public static IReadOnlyList<GameLanguage> All { get; } =
    [
        new("English", "English", "en"),
        new("Portuguese", "Português", "pt"),
        new("Spanish", "Español", "es"),
    ];

    /// <summary>The languages that a player can choose.</summary>
    /// <param name="asked">Names of languages that are offered even if unfinished.</param>
    public static IEnumerable<GameLanguage> Offered(params string?[] asked) =>
        All.Where(language => !language.IsUnfinished || asked.Contains(language.Name));

    public static GameLanguage Named(string name) => All.FirstOrDefault(language => language.Name == name) ?? All[0];

    public static GameLanguage OfMachine(string code) =>
        All.FirstOrDefault(language => language.Code == code && !language.IsUnfinished) ?? All[0];
}
