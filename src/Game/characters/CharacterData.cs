namespace Felthaven.Game.Characters;

/// <summary>A character as it comes out of a draw.</summary>
/// <param name="Table">Who it is.</param>
/// <param name="Pieces">How many pieces of his picture.</param>
public sealed record CharacterData(BS_CHAR_GLOBAL Table, int Pieces);
