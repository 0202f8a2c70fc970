// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
namespace Felthaven.Game.Dormant;

/// <summary>
/// The reward for posting a shot, and where players post. The server doesn't send these values yet, so no reward is offered.
/// </summary>
public sealed record ShotClipConfig
{
    /// <summary>Page of the discussion board's contest.</summary>
    public string cafeURL { get; init; } = "";

    /// <summary>Page of the week's best shot, in the social network.</summary>
    public string facebookURL { get; init; } = "";

    public string hashTag { get; init; } = "";

    /// <summary>1 gold, 2 diamonds, 3 crystals.</summary>
    public int rewardType { get; init; }

    public int rewardAmount { get; init; }

    /// <summary>Seconds until the next post is rewarded again.</summary>
    public long remainShareTime { get; init; }

    public bool HasReward => rewardAmount != 0 && remainShareTime == 0;

    public string Reward => rewardType switch
    {
        1 => Say.ShareAndGetGold(rewardAmount),
        2 => Say.ShareAndGetDiamonds(rewardAmount),
        3 => Say.ShareAndGetCrystals(rewardAmount),
        _ => "",
    };
}
