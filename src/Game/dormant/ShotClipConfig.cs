// Dormant until the game films shots, and there is a board or a network to post them to.
namespace Felthaven.Game.Dormant;

/// <summary>What players get for posting a shot, and where they meet. No server tells it, so nobody is promised anything.</summary>
public sealed record ShotClipConfig
{
    /// <summary>Page of the discussion board's contest.</summary>
    public string cafeURL { get; init; } = "";

    /// <summary>The week's best, in the social network.</summary>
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
