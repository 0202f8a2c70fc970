namespace Felthaven.Game.State;

/// <summary>The new value of a player's gauge, kept until the match picks it up.</summary>
public readonly record struct LuckyGauge(long userSerialID, int gaugeValue);
