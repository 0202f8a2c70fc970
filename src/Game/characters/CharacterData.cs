namespace Felthaven.Game.Characters;

/// <summary>A character as it comes out of a draw.</summary>
/// <param name="Pieces">How many pieces of the character's picture were drawn.</param>
/// <param name="Level">The level that the pieces have brought; 0 if they didn't complete the picture.</param>
public sealed record CharacterData(BS_CHAR_GLOBAL Table, int Pieces, int Level = 0);
