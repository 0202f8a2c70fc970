namespace Felthaven.Game.Rewards;

/// <summary>Something that the player has got.</summary>
/// <param name="Index">Its row; for money its kind.</param>
/// <param name="Value">The grade of a cue or character, of all else the amount.</param>
/// <param name="Pieces">How many pieces of a character.</param>
public readonly record struct ObtainedItem(ObtainedKind Kind, int Index, int Value, int Pieces = 0);
