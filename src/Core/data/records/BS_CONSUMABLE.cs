// Dormant until matches have items that can be used up.
namespace Felthaven.Core.Data.Records;

[Table("Consumable")]
public partial class BS_CONSUMABLE : BS_BASE_DATA
{
    public CONSUMABLE_TYPE Type { get; init; }
    [Text] public int Name { get; init; }
    [Text] public int Des { get; init; }
    public string Memo { get; init; } = "";
    public int Param1 { get; init; }
    public int Param2 { get; init; }
    public string Icon_Path { get; init; } = "";
    public string Icon_Name { get; init; } = "";
    public int Grade { get; init; }
}
