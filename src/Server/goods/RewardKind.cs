namespace Felthaven.Server.Goods;

/// <summary>What a reward is for: that decides which menu of the client shows it.</summary>
public enum RewardKind
{
    Purchase = 1,
    Match = 2,
    MissionStage = 3,
    Mission = 4,
    Quest = 5,
    ClubDraw = 7,
    ShopReward = 9,
    TenSpins = 10,
    SharedShots = 11,
}
