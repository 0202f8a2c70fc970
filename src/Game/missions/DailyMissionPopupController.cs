/*
 * Lists the daily missions held by MissionModel and lets their rewards be collected singly or one
 * after another. A status message is stored in the model first; ShowStatus then rebuilds the rows
 * through FillList and, while all are being collected, goes on with Next.
 */
namespace Felthaven.Game.Missions;

/// <summary>The menu with today's missions.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/DailyMission/DailyMissionPopup")]
sealed partial class DailyMissionPopupController() :
    MissionRewardsController(
        Say.DailyMissions, BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY, RewardZone.DailyMission,
        (DailyMissionRow.RowWidth, Step, ListHeight), Say.MatchesCountOnceTheyAreOver)
{
    /// <summary>
    /// Rows are 80 high, so a step of 90 leaves gaps of 10, and six rows take 5 * 90 + 80 = 530 of
    /// the 534.
    /// </summary>
    const int ListHeight = 534, Step = 90;

    /// <summary>
    /// Without the cast to a nullable pair, FirstOrDefault would give (0, 0) when no mission is
    /// waiting, and the base class would take that for a reward to collect.
    /// </summary>
    protected override (int Mission, int Goal)? Next =>
        MissionModel.Instant.DailyMissions.Where(static mission => mission.IsWaiting)
            .Select(static mission => ((int, int)?)(mission.Table.index, mission.Goal)).FirstOrDefault();

    /// <summary>Missions whose reward can be collected come first, those already collected last.</summary>
    protected override void FillList() => List.Fill(
        MissionModel.Instant.DailyMissions.OrderByDescending(static mission => mission.IsWaiting).ThenBy(static mission => mission.IsTaken),
        mission =>
        {
            DailyMissionRow row = new() { Collected = wanted => CollectTwice(wanted.Table.index) };
            row.Set(mission);
            return row;
        });

    [Hears(nameof(ReferenceManager.OpenDailyMissionPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.OpenDailyMissionDataSet))] void OnStatus(rs_mission_status _) => ShowStatus();

    [Hears(nameof(ReferenceManager.OpenDailyMissionReward))] void OnReward(rs_reward_item_list reward) => ShowReward(reward);
}
