namespace Felthaven.Generators.Texts;

/// <summary>A text that code names.</summary>
sealed record NamedText(string Key, string Name, string English);
