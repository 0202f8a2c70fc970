namespace Felthaven.Game.Lobby;

/// <summary>A room that turns into a race for some hours, or gives its place to a cup.</summary>
/// <param name="OriginialStageIndex">The room as it usually is.</param>
/// <param name="TargetStageIndex">The race or cup.</param>
/// <param name="StartTime">Seconds from midnight.</param>
/// <param name="EndTime">Seconds from the same midnight; above 86,400 if the race ends on the next day.</param>
public readonly record struct RaceModeData(int OriginialStageIndex, int TargetStageIndex, long StartTime, long EndTime)
{
    public bool IsCup => TableUtil.Find<BS_GAMETABLE>(TargetStageIndex) is { IsCup: true };
}
