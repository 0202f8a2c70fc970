namespace Felthaven.Core.Data.Records;

/// <summary>What a rank group gets in one round of the weekly room battle.</summary>
public readonly record struct RoomBattleRewardData(
    int rank_Type, string post_Msg, int reward_Type, int reward_Index, int reward_Param1, int reward_Param2);
