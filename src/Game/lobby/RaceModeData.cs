namespace Felthaven.Game.Lobby;

/// <summary>A room that turns into a race for some hours.</summary>
/// <param name="OriginialStageIndex">The room as it usually is.</param>
/// <param name="TargetStageIndex">The race.</param>
/// <param name="StartTime">Seconds from midnight.</param>
/// <param name="EndTime">The same; of the next day if it is more than a day has.</param>
public readonly record struct RaceModeData(int OriginialStageIndex, int TargetStageIndex, long StartTime, long EndTime);
