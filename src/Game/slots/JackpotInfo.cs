namespace Felthaven.Game.Slots;

/// <summary>What the jackpot of a machine stands at.</summary>
public readonly record struct JackpotInfo(bool isReady, int rewardType, long jackpotReward, long bonusReward);
