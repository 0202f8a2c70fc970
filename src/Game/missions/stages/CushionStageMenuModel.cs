namespace Felthaven.Game.Missions.Stages;

/// <summary>Which page and which of the mission stages the player has chosen.</summary>
public sealed class CushionStageMenuModel : MenuModel<CushionStageMenuModel>
{
    public const int CAROM = 1, StagesOnPage = 8;

    public int TotalMissionCount { get; } = TableUtil.All<BS_MISSIONSTAGE>().Count(static stage => stage.missionGroup == CAROM);

    /// <summary>Counted from 0.</summary>
    public int LastPage => Math.Max(0, (TotalMissionCount - 1) / StagesOnPage);

    public int SelectedPage { get; set; }

    /// <summary>Counted from 1; -1 before one is chosen.</summary>
    public int SelectedStage { get; set; } = -1;

    static MissionModel Missions => MissionModel.Instant;

    /// <summary>The first stage that the player hasn't passed, or the last of all.</summary>
    public int NextStage
    {
        get
        {
            int next = Missions.GetLastMissionStage(CAROM) + (Missions.GetLastMissionStageClear(CAROM) ? 1 : 0);
            return Math.Clamp(next, 1, Math.Max(1, TotalMissionCount));
        }
    }

    public static bool IsLocked(int stage) => stage > Missions.GetLastMissionStage(CAROM) + 1;

    public static int StarsOf(int stage) => Missions.FindMissionStageData(CAROM, stage)?.stars ?? 0;

    public static int PageOf(int stage) => (stage - 1) / StagesOnPage;
}
