namespace Felthaven.Game.Slots;

/// <summary>The current jackpot of a slot machine.</summary>
public readonly record struct JackpotInfo(bool isReady, int rewardType, long jackpotReward, long bonusReward);
