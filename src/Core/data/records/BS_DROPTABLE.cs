namespace Felthaven.Core.Data.Records;

/// <summary>One of the prizes that a match or a box can give.</summary>
[Table("Drop")]
public partial class BS_DROPTABLE : BS_BASE_DATA
{
    public string Memo { get; init; } = "";

    /// <summary>Rooms and boxes refer to their prizes by this number.</summary>
    public int DropIndex { get; init; }

    public int DropGroup { get; init; }
    public int DropType { get; init; }
    [Thing(nameof(DropType), ThingKinds.Drop)] public int DropItem { get; init; }
    public int Param1 { get; init; }
    public int Param2 { get; init; }
    public int Rate { get; init; }
}
