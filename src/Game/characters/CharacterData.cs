namespace Felthaven.Game.Characters;

/// <summary>A character as it comes out of a box.</summary>
public sealed class CharacterData;
