namespace Felthaven.Game.Rooms;

/// <summary>One reward of a match. For a cue, the amount is its grade.</summary>
public readonly record struct RewardData(int index, int amount);
