namespace Felthaven.Game.Rewards;

/// <summary>A reward for a shared shot.</summary>
public readonly record struct ObtainCashData(string Title, ReceiveItemType ItemType, int Amount);
