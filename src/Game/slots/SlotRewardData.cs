namespace Felthaven.Game.Slots;

/// <summary>Something that a spin has paid; the item's type tells what the other numbers mean.</summary>
public readonly record struct SlotRewardData(int itemType, int itemIndex, int itemParam1, int itemParam2);
