namespace Felthaven.Core.Data.Records;

/// <summary>Rewards of the weekly room battle. The arrays have a row for each rank group and a column for each round.</summary>
[Table("GuildStageReward")]
public partial class BS_GUILD_STAGE_REWARD : BS_BASE_DATA
{
    public int[] rank_Type { get; init; } = new int[5];
    public string[] post_Msg { get; init; } = new string[5];
    public int[,] reward_Type { get; init; } = new int[5, 5];
    [Thing(nameof(reward_Type), ThingKinds.Reward)] public int[,] reward_Index { get; init; } = new int[5, 5];
    public int[,] reward_Param1 { get; init; } = new int[5, 5];
    public int[,] reward_Param2 { get; init; } = new int[5, 5];

    /// <summary>What this rank group gets in this round, both counted from 0.</summary>
    public RoomBattleRewardData GetRoomBattleRewardData(int rank, int round) => new(
        rank_Type[rank], post_Msg[rank], reward_Type[rank, round], reward_Index[rank, round],
        reward_Param1[rank, round], reward_Param2[rank, round]);
}
