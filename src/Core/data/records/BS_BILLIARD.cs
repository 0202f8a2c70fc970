// Dormant until players can choose a table of their own.
namespace Felthaven.Core.Data.Records;

/// <summary>A table model.</summary>
[Table("BilliardTable")]
public partial class BS_BILLIARD : BS_BASE_DATA
{
    [Text] public int billiard_Name { get; init; }
    public string billiard_Memo { get; init; } = "";
    public int billiard_Value { get; init; }
    public string billiard_TablePath { get; init; } = "";
    public string billiard_TableName { get; init; } = "";
    public string billiard_IconPath { get; init; } = "";
    public string billiard_IconName { get; init; } = "";
}
