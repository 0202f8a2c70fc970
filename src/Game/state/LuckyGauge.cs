namespace Felthaven.Game.State;

/// <summary>A new value for a player of the match, who takes it when he looks next.</summary>
public readonly record struct LuckyGauge(long userSerialID, int gaugeValue);
