namespace Felthaven.Game.State;

/// <summary>A character beside the table.</summary>
public readonly record struct MatchCharacter(int Index, int Level);
