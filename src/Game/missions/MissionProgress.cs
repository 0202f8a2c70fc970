namespace Felthaven.Game.Missions;

/// <summary>How far the player is in a mission.</summary>
/// <param name="Amount">What is done so far of the mission's goal.</param>
/// <param name="Step">How many of its rewards are collected.</param>
public readonly record struct MissionProgress(int Amount, int Step);
