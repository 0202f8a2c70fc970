namespace Felthaven.Game.Characters;

/// <summary>A character as it was before the last list: effects count up from here.</summary>
public readonly record struct FXCharacterData_Global(long charSerial, int charIndex, int charLevel, int pieceCount, int pieceMaxCount);
