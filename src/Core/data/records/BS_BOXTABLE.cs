namespace Felthaven.Core.Data.Records;

/// <summary>A box or chest. Each of its cards is one draw from the drops that GachaIndex names.</summary>
[Table("BoxInfo")]
public partial class BS_BOXTABLE : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    [Text] public int NameIndex { get; init; }
    [Text] public int DescIndex { get; init; }

    /// <summary>How many free boxes of this kind can wait to be opened at the same time.</summary>
    public int MaxCount { get; init; }

    public int[] CardType { get; init; } = new int[20];
    [Row(typeof(BS_DROPTABLE), nameof(BS_DROPTABLE.DropIndex))] public int[] GachaIndex { get; init; } = new int[20];
    public string IconFile { get; init; } = "";
}
