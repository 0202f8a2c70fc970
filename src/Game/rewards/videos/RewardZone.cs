namespace Felthaven.Game.Rewards.Videos;

/// <summary>What the player gets for watching a video.</summary>
public enum RewardZone
{
    None,
    DailyMission,
    LevelReward,
    MatchReward,
    ShopChest,
    FreeChest,
    WinChest,
    Energy,
}
