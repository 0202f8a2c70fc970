namespace Felthaven.Core.Data.Records;

/// <summary>A word that no nickname may hold, in the languages of the word list. What is missing there is empty.</summary>
public readonly record struct BS_BLOCKWORD(
    string th, string en, string tr, string fr, string de, string it, string es, string pt, string ru, string ar);
