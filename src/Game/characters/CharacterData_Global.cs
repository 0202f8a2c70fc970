namespace Felthaven.Game.Characters;

/// <summary>A character that the player owns.</summary>
public sealed class CharacterData_Global;
