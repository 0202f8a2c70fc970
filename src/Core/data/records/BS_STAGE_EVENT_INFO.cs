namespace Felthaven.Core.Data.Records;

/// <summary>Rewards of a race event by place.</summary>
[Table("StageEventInfo")]
public partial class BS_STAGE_EVENT_INFO : BS_BASE_DATA
{
    /// <summary>
    /// The four arrays run in parallel: the same position, 0 to 3, in each makes up one reward, and
    /// RewardType there decides what RewardIndex refers to.
    /// </summary>
    public int[] RewardType { get; init; } = new int[4];
    [Thing(nameof(RewardType), ThingKinds.Reward)] public int[] RewardIndex { get; init; } = new int[4];
    public int[] RewardParam1 { get; init; } = new int[4];
    public int[] RewardParam2 { get; init; } = new int[4];
}
