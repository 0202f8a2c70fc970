namespace Felthaven.Core.Data.Records;

/// <summary>A stage for one player. The index holds the stage in its low 16 bits and the group above them.</summary>
[Table("MissionStage_v2")]
public partial class BS_MISSIONSTAGE : BS_BASE_DATA
{
    public int missionGroup { get; init; }
    public string stageNote { get; init; } = "";
    [TextKey] public string stageTitle_Loc { get; init; } = "";

    /// <summary>Name of the file below "Missions/".</summary>
    [SourceFile("missions/{0}.json")] public string missionPath { get; init; } = "";

    public int difficultyLevel { get; init; }
    public int prevStageIndex { get; init; }
    public int nextStageIndex { get; init; }

    /// <summary>Filled from the front, without gaps.</summary>
    public SINGLE_MISSION_REWARD_TYPE[] rewardType { get; init; } = new SINGLE_MISSION_REWARD_TYPE[5];

    [Thing(nameof(rewardType), ThingKinds.Reward)] public int[] rewardIndex { get; init; } = new int[5];
    public int[] rewardParam1 { get; init; } = new int[5];
    public int[] rewardParam2 { get; init; } = new int[5];
    public int[] cueLevels { get; init; } = new int[4];

    public int rewardCount => rewardType.Count(type => type != SINGLE_MISSION_REWARD_TYPE.None);
}
