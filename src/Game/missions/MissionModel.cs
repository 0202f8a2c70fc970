namespace Felthaven.Game.Missions;

/// <summary>The daily missions, the rewards for levels, and the stages that are played alone.</summary>
public sealed class MissionModel : MenuModel<MissionModel>
{
    const int LevelRewards = 13;

    /// <summary>The missions of all groups, by number.</summary>
    public Dictionary<int, MissionProgress> Missions { get; } = [];

    /// <summary>The missions that the server has sent last, all of one group and in its order.</summary>
    public IReadOnlyList<int> MyMissionsIndex { get; private set; } = [];

    /// <summary>The stages of each group, in the order in which the player has reached them.</summary>
    public Dictionary<int, List<MissionStage>> MissionStages { get; } = [];

    /// <summary>The mission whose reward a video doubles.</summary>
    public int AdVideoTwiceIndex { get; set; }

    /// <summary>The missions of the day, in the order that their table gives.</summary>
    public IEnumerable<DailyMission> DailyMissions =>
        from mission in TableUtil.All<BS_MISSION>()
        where mission.mission_Group == (int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY && Missions.ContainsKey(mission.index)
        orderby mission.mission_DisplayOrder
        select new DailyMission(mission, Missions[mission.index]);

    /// <summary>The lowest level whose reward is due and not collected yet; 0 for none.</summary>
    public int ClaimableLevel(int level) =>
    (
        from mission in TableUtil.All<BS_MISSION>()
        where mission.mission_Type == LevelRewards
        let goal = Goal(mission)?.Goal
        where goal <= level
        select goal.Value
    ).Order().FirstOrDefault();

    /// <summary>The mission's progress, and what its next reward needs; null if there is none.</summary>
    (MissionProgress Progress, int Goal)? Goal(BS_MISSION mission) =>
        Missions.TryGetValue(mission.index, out MissionProgress progress)
        && mission.StepsWithGoal is var steps && progress.Step < steps.Length
            ? (progress, mission.mission_Amount[steps[progress.Step]])
            : null;

    public void SetMissionData(rs_mission_status message)
    {
        MyMissionsIndex = message.missions;
        // Missions that the server no longer sends are over, such as yesterday's.
        foreach (int former in Missions.Keys.Except(message.missions).ToArray())
            if (TableUtil.Find<BS_MISSION>(former)?.mission_Group == message.missionGroup) Missions.Remove(former);
        for (int i = 0; i < message.missions.Count; i++) Missions[message.missions[i]] = new(message.amounts[i], message.steps[i]);
    }

    public void SetStages(rs_load_mission_stages message) => MissionStages[message.groupid] =
    [
        .. message.stages.Zip(message.stars, (stage, stars) =>
            new MissionStage { group = message.groupid, stageid = stage, stars = stars }),
    ];

    public void CompleteStage(rs_mission_stage_complete message)
    {
        if (FindMissionStageData(message.groupid, message.stageid) is not { } stage)
        {
            stage = new MissionStage { group = message.groupid, stageid = message.stageid };
            if (!MissionStages.TryGetValue(message.groupid, out List<MissionStage>? group)) MissionStages[message.groupid] = group = [];
            group.Add(stage);
        }

        stage.stars = message.stars;
    }

    /// <summary>0 if the player has reached no stage of the group.</summary>
    public int GetLastMissionStage(int group) => Last(group)?.stageid ?? 0;

    public bool GetLastMissionStageClear(int group) => Last(group) is { stars: > 0 };

    public MissionStage? FindMissionStageData(int group, int stage) =>
        MissionStages.GetValueOrDefault(group)?.Find(reached => reached.stageid == stage);

    MissionStage? Last(int group) => MissionStages.GetValueOrDefault(group)?.LastOrDefault();
}
