namespace Felthaven.Content.Languages;

/// <summary>A text in all languages, in the order of <see cref="Core.Data.TextBook.Languages"/>.</summary>
public sealed record SourceText(Place Place, string Key, string[] Translations);
