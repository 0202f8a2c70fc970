namespace Felthaven.Game.Rooms;

/// <summary>Part of what a match has brought.</summary>
public readonly record struct RewardData(int index, int amount);
