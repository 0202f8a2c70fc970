namespace Felthaven.Core.Data.Records;

/// <summary>A daily mission or a row of level-up rewards, in up to five steps.</summary>
[Table("mission")]
public partial class BS_MISSION : BS_BASE_DATA
{
    [Text] public int[] mission_Name { get; init; } = new int[5];
    [Text] public int[] mission_Sub_Name { get; init; } = new int[5];
    public string mission_Memo { get; init; } = "";
    [Picture] public string mission_IconName { get; init; } = "";

    /// <summary>1 for daily missions, 2 for level-up rewards.</summary>
    public int mission_Group { get; init; }

    /// <summary>What has to be done. 13 is reaching a player level: mission_Amount then holds the levels.</summary>
    public int mission_Type { get; init; }

    public long mission_Attr { get; init; }
    public int[] mission_Amount { get; init; } = new int[5];
    public int mission_RootMission { get; init; }
    public int mission_PreCompleteMission { get; init; }
    public int mission_DisplayOrder { get; init; }
    public int[] mission_RewardType1 { get; init; } = new int[5];
    [Thing(nameof(mission_RewardType1), ThingKinds.Reward)] public int[] mission_RewardMoneyType1 { get; init; } = new int[5];
    public int[] mission_RewardValue11 { get; init; } = new int[5];
    public int[] mission_RewardValue12 { get; init; } = new int[5];
    public int[] mission_RewardType2 { get; init; } = new int[5];
    [Thing(nameof(mission_RewardType2), ThingKinds.Reward)] public int[] mission_RewardMoneyType2 { get; init; } = new int[5];
    public int[] mission_RewardValue21 { get; init; } = new int[5];
    public int[] mission_RewardValue22 { get; init; } = new int[5];
    public int[] mission_RewardType3 { get; init; } = new int[5];
    [Thing(nameof(mission_RewardType3), ThingKinds.Reward)] public int[] mission_RewardMoneyType3 { get; init; } = new int[5];
    public int[] mission_RewardValue31 { get; init; } = new int[5];
    public int[] mission_RewardValue32 { get; init; } = new int[5];

    public const int MaxNumberOfMissions = 5;

    /// <summary>The steps that have a goal, in order. A row may leave out steps between them.</summary>
    public int[] StepsWithGoal => [.. Enumerable.Range(0, MaxNumberOfMissions).Where(step => mission_Amount[step] > 0)];

    public bool CheckAttribute(long mask) => (mission_Attr & mask) != 0;

    public static class AttributeValues
    {
        public const long PvPCoinSystem = 2;
        public const long HideMission = 4;
        public const long RequiresPreCompleteMission = 8;
        public const long AutoReceiveReward = 16;
        public const long PostReceiveReward = 32;
        public const long RepeatedTimes = 64;
        public const long ShowAmountMission = 128;
    }
}
