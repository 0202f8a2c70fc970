namespace Felthaven.Game.Missions;

/// <summary>How far a mission is.</summary>
/// <param name="Amount">Towards its goal.</param>
/// <param name="Step">Rewards that were collected.</param>
public readonly record struct MissionProgress(int Amount, int Step);
