namespace Felthaven.Game.State;

/// <summary>A pack of chat sentences that the player owns.</summary>
public readonly record struct msgPackSet(long packSerail, int packIndex);
