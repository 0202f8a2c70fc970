// Dormant until the game has a wheel of fortune.
namespace Felthaven.Core.Data.Records;

/// <summary>A prize on the wheel of fortune.</summary>
[Table("Spin")]
public partial class BS_SPINTABLE : BS_BASE_DATA
{
    public string spin_Memo { get; init; } = "";
    public ESPIN_REWARD_TYPE spin_RewardType { get; init; }
    public int spin_RewardValue { get; init; }
    public int spin_Rate { get; init; }
    public int spin_Param1 { get; init; }
    public int spin_Param2 { get; init; }
    public string spin_IconName { get; init; } = "";
}
