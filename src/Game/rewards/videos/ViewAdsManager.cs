namespace Felthaven.Game.Rewards.Videos;

/// <summary>Menus ask here for a video that brings a reward.</summary>
public sealed class ViewAdsManager : MonoSingleton<ViewAdsManager>
{
    /// <summary>False if rewards are doubled without a video; then no button shows the sign for one.</summary>
    public static bool ShowsVideos => DevelopData.Instant.Videos != DevelopData.VideoTypes.Watched;

    /// <summary>Factor for rewards that a video would double: without videos, the player always gets twice as much.</summary>
    public static int Times => ShowsVideos ? 1 : 2;

    public static string Sign => ShowsVideos ? "video_com_recommended" : "";

    public void Initialize() { }

    /// <summary>The reward comes from the server, some frames later.</summary>
    /// <param name="zone">The reward for the video.</param>
    /// <param name="asker">Call of the menu that waits for the reward; null if none does.</param>
    public void ShowRewardedAd(RewardZone zone, IRequestSender? asker = null) =>
        GoogleAdmobManager.Instant.ShowRewardAD(zone, asker ?? NetworkSession.Instant);
}
