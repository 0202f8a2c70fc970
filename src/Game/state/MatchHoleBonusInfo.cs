namespace Felthaven.Game.State;

/// <summary>A pocket that pays more in this match.</summary>
public readonly record struct MatchHoleBonusInfo(int comboPocket, int comboRewardIndex);
