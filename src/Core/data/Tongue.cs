namespace Felthaven.Core.Data;

/// <summary>A language that the game speaks. A new one begins with a line here.</summary>
/// <param name="Name">What files and the columns of texts call it.</param>
/// <param name="Own">What those call it who speak it.</param>
/// <param name="Code">What machines and pictures call it.</param>
public sealed record Tongue(string Name, string Own, string Code)
{
    /// <summary>The first one is the model for the others, and spoken where a player's own is missing.</summary>
    public static IReadOnlyList<Tongue> All { get; } =
    [
        new("English", "English", "en"),
        new("Portuguese", "Português", "pt"),
        new("Spanish", "Español", "es"),
    ];

    /// <summary>The one in which the game's texts are now.</summary>
    public static Tongue Spoken => All.FirstOrDefault(static tongue => tongue.Name == Texts.Language) ?? All[0];

    public static Tongue OfMachine(string code) => All.FirstOrDefault(tongue => tongue.Code == code) ?? All[0];
}
