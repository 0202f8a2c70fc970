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

    /// <summary>The language of the loaded texts.</summary>
    public static GameLanguage Current => All.FirstOrDefault(static language => language.Name == Texts.Language) ?? All[0];

    /// <summary>The languages that a player can choose.</summary>
    /// <param name="asked">Name of the language that was requested when the game was started. It is offered even if unfinished.</param>
    public static IEnumerable<GameLanguage> Offered(string? asked) =>
        All.Where(language => !language.IsUnfinished || language == Current || language.Name == asked);

    public static GameLanguage OfMachine(string code) =>
        All.FirstOrDefault(language => language.Code == code && !language.IsUnfinished) ?? All[0];
}
