namespace Felthaven.Game.Characters;

/// <summary>A character as it comes out of a draw.</summary>
/// <param name="Table">Who it is.</param>
/// <param name="Pieces">How many pieces of his picture.</param>
/// <param name="Level">The one that they have brought him to; 0 where the picture isn't whole yet.</param>
public sealed record CharacterData(BS_CHAR_GLOBAL Table, int Pieces, int Level = 0);
