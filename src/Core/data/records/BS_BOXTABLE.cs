namespace Felthaven.Core.Data.Records;

/// <summary>A box of cards.</summary>
[Table("BoxInfo")]
public partial class BS_BOXTABLE : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    [Text] public int NameIndex { get; init; }
    [Text] public int DescIndex { get; init; }

    /// <summary>Free boxes that can wait at the same time.</summary>
    public int MaxCount { get; init; }

    public int[] CardType { get; init; } = new int[20];
    [Row(typeof(BS_DROPTABLE), nameof(BS_DROPTABLE.DropIndex))] public int[] GachaIndex { get; init; } = new int[20];
    public string IconFile { get; init; } = "";
}
