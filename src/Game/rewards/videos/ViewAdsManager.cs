namespace Felthaven.Game.Rewards.Videos;

/// <summary>Where menus ask for a video that brings a reward.</summary>
public sealed class ViewAdsManager : MonoSingleton<ViewAdsManager>
{
    public void Initialize() { }

    /// <summary>The reward comes from the server, some frames later.</summary>
    public void ShowRewardedAd(RewardZone zone) => GoogleAdmobManager.Instant.ShowRewardAD(zone);
}
