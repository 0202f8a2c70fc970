namespace Felthaven.Game.Shop;

/// <summary>Something from a box. What its kind has no use for stays 0.</summary>
public readonly record struct ChestReward(
    int tableChestIndex, ServerRewardItemType rewardType, ServerMoneyType moneyType, int itemIndex, int amount);
