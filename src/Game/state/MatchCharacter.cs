namespace Felthaven.Game.State;

/// <summary>A character that a player has brought to the match.</summary>
public readonly record struct MatchCharacter(int Index, int Level);
