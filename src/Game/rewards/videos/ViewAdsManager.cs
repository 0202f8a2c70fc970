namespace Felthaven.Game.Rewards.Videos;

/// <summary>Where menus ask for a video that brings a reward.</summary>
public sealed class ViewAdsManager : MonoSingleton<ViewAdsManager>
{
    /// <summary>Where a reward is doubled without a video, no sign promises one.</summary>
    public static bool ShowsVideos => DevelopData.Instant.Videos != DevelopData.VideoTypes.Watched;

    /// <summary>What a video would double is worth twice as much from the start where there are none.</summary>
    public static int Times => ShowsVideos ? 1 : 2;

    public static string Sign => ShowsVideos ? "video_com_recommended" : "";

    public void Initialize() { }

    /// <summary>The reward comes from the server, some frames later.</summary>
    /// <param name="zone">What it is for.</param>
    /// <param name="asker">The question of a menu that waits for the reward.</param>
    public void ShowRewardedAd(RewardZone zone, IRequestSender? asker = null) => GoogleAdmobManager.Instant.ShowRewardAD(zone, asker ?? NetworkSession.Instant);
}
