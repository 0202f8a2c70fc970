namespace Felthaven.Game.Shop;

/// <summary>A free box, and when it comes by the clock on the wall.</summary>
public readonly record struct TimeChestEvent(int timeEventIndex, DateTime remainUpdateTime);
