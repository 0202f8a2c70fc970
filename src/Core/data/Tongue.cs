namespace Felthaven.Core.Data;

/// <summary>A language that the game speaks. A new one begins with a line here.</summary>
/// <param name="Name">What files and the columns of texts call it.</param>
/// <param name="Own">What those call it who speak it.</param>
/// <param name="Code">What machines and pictures call it.</param>
public sealed record Tongue(string Name, string Own, string Code)
{
    /// <summary>Somebody still translates: what is missing shows in the first language, and nobody is offered it who hasn't asked for it.</summary>
    public bool IsUnfinished { get; init; }

    /// <summary>The first one is the model for the others, and spoken where a player's own is missing.</summary>
    public static IReadOnlyList<Tongue> All { get; } =
    [
        new("English", "English", "en"),
        new("Portuguese", "Português", "pt"),
        new("Spanish", "Español", "es"),
    ];

    /// <summary>The one in which the game's texts are now.</summary>
    public static Tongue Spoken => All.FirstOrDefault(static tongue => tongue.Name == Texts.Language) ?? All[0];

    /// <summary>Among which a player chooses.</summary>
    /// <param name="asked">The name of one that was asked for at the start, finished or not.</param>
    public static IEnumerable<Tongue> Offered(string? asked) => All.Where(tongue => !tongue.IsUnfinished || tongue == Spoken || tongue.Name == asked);

    public static Tongue OfMachine(string code) => All.FirstOrDefault(tongue => tongue.Code == code && !tongue.IsUnfinished) ?? All[0];
}
