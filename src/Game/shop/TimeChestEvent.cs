namespace Felthaven.Game.Shop;

/// <summary>A free box, and when it is ready by this machine's clock.</summary>
public readonly record struct TimeChestEvent(int timeEventIndex, DateTime remainUpdateTime);
