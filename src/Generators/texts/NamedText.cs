namespace Felthaven.Generators.Texts;

/// <summary>A text with a name, by which code can use it.</summary>
sealed record NamedText(string Key, string Name, string English);
