namespace Felthaven.Game.Characters;

/// <summary>A character's progress at one moment. When new pieces are shown, the effects count up from there.</summary>
public readonly record struct FXCharacterData_Global(long charSerial, int charIndex, int charLevel, int pieceCount, int pieceMaxCount);
