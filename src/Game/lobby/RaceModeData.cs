namespace Felthaven.Game.Lobby;

/// <summary>A room that turns into a race for some hours.</summary>
/// <param name="OriginialStageIndex">The room as it usually is.</param>
/// <param name="TargetStageIndex">The race.</param>
/// <param name="StartTime">By the server's clock.</param>
/// <param name="EndTime">By the server's clock.</param>
public readonly record struct RaceModeData(int OriginialStageIndex, int TargetStageIndex, long StartTime, long EndTime);
