namespace Felthaven.Core.Data.Records;

/// <summary>Something that is on for a time: free boxes, daily deals.</summary>
[Table("TimeEvent")]
public partial class BS_TIME_EVENT : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    public string Event_Url { get; init; } = "";
    public TimeEventType EvenType { get; init; }

    /// <summary>For a daily deal the right one of two neighbouring shop rows.</summary>
    [Thing(nameof(EvenType), ThingKinds.TimeEvent)] public int Param1 { get; init; }

    public int Param2 { get; init; }
    public int NextIndex { get; init; }
    public int PrevIndex { get; init; }
    public int ShiftIndex { get; init; }
    public int ExpireTime { get; init; }
    public int ShiftTime { get; init; }
}
