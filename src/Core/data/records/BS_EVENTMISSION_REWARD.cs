// Dormant until an event has missions of its own.
namespace Felthaven.Core.Data.Records;

/// <summary>The reward for a certain number of stars in an event.</summary>
[Table("EventMissionReward")]
public partial class BS_EVENTMISSION_REWARD : BS_BASE_DATA
{
    public int Step { get; init; }
    public int Need_Star { get; init; }
    public int Reward_Index { get; init; }
    public int Reward_Value { get; init; }
}
