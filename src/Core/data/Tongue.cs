namespace Felthaven.Core.Data;

/// <summary>A language of the game. To add one, begin with a line in <see cref="All"/>.</summary>
/// <param name="Name">The English name, which is also used for files and columns of texts.</param>
/// <param name="Own">The name in the language itself.</param>
/// <param name="Code">The two-letter code that operating systems and names of pictures use.</param>
public sealed record Tongue(string Name, string Own, string Code)
{
    /// <summary>
    /// Whether the translation is incomplete. Missing texts are in the first language, and only players who ask for it by name can choose it.
    /// </summary>
    public bool IsUnfinished { get; init; }

    /// <summary>The first language is the model for translators, and is used if the game doesn't have the player's own.</summary>
    public static IReadOnlyList<Tongue> All { get; } =
    [
        new("English", "English", "en"),
        new("Portuguese", "Português", "pt"),
        new("Spanish", "Español", "es"),
    ];

    /// <summary>The language of the loaded texts.</summary>
    public static Tongue Spoken => All.FirstOrDefault(static tongue => tongue.Name == Texts.Language) ?? All[0];

    /// <summary>The languages that a player can choose.</summary>
    /// <param name="asked">Name of the language that was requested when the game was started. It is offered even if unfinished.</param>
    public static IEnumerable<Tongue> Offered(string? asked) => All.Where(tongue => !tongue.IsUnfinished || tongue == Spoken || tongue.Name == asked);

    public static Tongue OfMachine(string code) => All.FirstOrDefault(tongue => tongue.Code == code && !tongue.IsUnfinished) ?? All[0];
}
