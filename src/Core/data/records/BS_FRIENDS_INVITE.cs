// Dormant until players can invite friends from a social network.
namespace Felthaven.Core.Data.Records;

/// <summary>Rewards for inviting a certain number of friends.</summary>
[Table("FriendsInvite")]
public partial class BS_FRIENDS_INVITE : BS_BASE_DATA
{
    public string fInvite_Memo { get; init; } = "";
    public int fInvite_Count { get; init; }
    [Interleaved] public int[] fInvite_Type { get; init; } = new int[4];
    [Interleaved, Thing(nameof(fInvite_Type), ThingKinds.Reward)] public int[] fInvite_ItemIndex { get; init; } = new int[4];
    [Interleaved] public int[] fInvite_Value { get; init; } = new int[4];
}
