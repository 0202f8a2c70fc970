// Dormant until an event has missions of its own.
namespace Felthaven.Core.Data.Records;

/// <summary>Ten missions of an event day.</summary>
[Table("EventMissionStage")]
public partial class BS_EVENTMISSION_STAGE : BS_BASE_DATA
{
    public EVENT_MISSION_GROUP Group { get; init; }
    public int DayStep { get; init; }
    public int Reward_Index { get; init; }
    public int TurnShop_Index { get; init; }
    public string Note { get; init; } = "";
    [Interleaved] public string[] Mission_File { get; init; } = new string[10];
    [Interleaved, Text] public int[] Mission_DescIndex { get; init; } = new int[10];
    [Interleaved] public int[] Mission_StarLock { get; init; } = new int[10];

    public const int MAX_MISSION_FILE_COUNT = 10;
}
