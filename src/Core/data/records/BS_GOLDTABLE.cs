// Dormant until gold is sold from a table of its own; so far it is in Shop.
namespace Felthaven.Core.Data.Records;

/// <summary>A gold pack.</summary>
[Table("GoldBuy")]
public partial class BS_GOLDTABLE : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    public int Type { get; init; }
    public long reward_Value { get; init; }
    public int reward_Rate1 { get; init; }
    public int reward_Rate2 { get; init; }
    public int reward_Rate3 { get; init; }
    public int reward_Rate4 { get; init; }
    public int reward_Rate5 { get; init; }
}
