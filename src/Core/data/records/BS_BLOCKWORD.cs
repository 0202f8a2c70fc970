namespace Felthaven.Core.Data.Records;

/// <summary>A word that isn't allowed as a nickname, in the languages of the word list; empty where a translation is missing.</summary>
public readonly record struct BS_BLOCKWORD(
    string th, string en, string tr, string fr, string de, string it, string es, string pt, string ru, string ar);
