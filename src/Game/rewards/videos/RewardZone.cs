namespace Felthaven.Game.Rewards.Videos;

/// <summary>What the player gets for a video. The server counts them this way.</summary>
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
