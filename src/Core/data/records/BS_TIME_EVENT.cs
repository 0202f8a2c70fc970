namespace Felthaven.Core.Data.Records;

/// <summary>Something that comes round again after a time: free coins, the free chest, daily deals.</summary>
[Table("TimeEvent")]
public partial class BS_TIME_EVENT : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    public string Event_Url { get; init; } = "";
    public TimeEventType EvenType { get; init; }

    /// <summary>The box of the free chest. For daily deals the shop row of the right one; the left one is the row before.</summary>
    [Thing(nameof(EvenType), ThingKinds.TimeEvent)] public int Param1 { get; init; }

    public int Param2 { get; init; }
    public int NextIndex { get; init; }
    public int PrevIndex { get; init; }
    public int ShiftIndex { get; init; }
    public int ExpireTime { get; init; }
    public int ShiftTime { get; init; }
}
