namespace Felthaven.Game.Characters;

/// <summary>The suit of a character card.</summary>
public enum CharacterType_Global
{
    NONE,
    SPADE,
    DIA,
    CLOVER,
    HEART,
}
