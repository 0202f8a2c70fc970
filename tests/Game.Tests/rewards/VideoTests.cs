/*
 * Shows rewarded videos and checks which request the game sends afterwards. Time moves when a test
 * calls Run, so the delay between video and request can be measured, and Asked hands over the
 * names of the requests sent since it was last called.
 */
using Felthaven.Game.Tests.State;
using static Felthaven.Game.App.Start.DevelopData;

namespace Felthaven.Game.Tests.Rewards;

/// <summary>Rewards for watching videos.</summary>
public sealed class VideoTests : StateTest
{
    static ChestModel Chests => ChestModel.Instant;

    /// <summary>
    /// A shop chest has two cases: with a serial such as 77 that box is opened, and with 0 the
    /// chest is purchased.
    /// </summary>
    [Theory]
    [InlineData(RewardZone.DailyMission, "rq_collect_mission_reward_twice")]
    [InlineData(RewardZone.LevelReward, "rq_collect_mission_reward_twice")]
    [InlineData(RewardZone.MatchReward, "rq_last_stage_reward_twice")]
    [InlineData(RewardZone.FreeChest, "rq_time_event")]
    [InlineData(RewardZone.WinChest, "rq_reward_win_box")]
    [InlineData(RewardZone.ShopChest, "rq_purchase_item")]
    [InlineData(RewardZone.ShopChest, "rq_open_box", 77)]
    public void The_reward_for_a_watched_video_is_requested_a_moment_later(RewardZone zone, string request, long box = 0)
    {
        ViewAdsManager.Instant.ShowRewardedAd(zone);
        // Nothing may be sent yet, because the request depends on a serial that is set after this
        // call.
        Assert.Empty(Asked());
        // The shop only names the chest after it has asked for the video.
        Chests.adBoxSerial = box;
        Run(0.1);
        Assert.Equal([request], Asked());
    }

    [Theory]
    [InlineData(VideoTypes.Missing)]
    [InlineData(VideoTypes.Card)]
    public void Without_the_whole_video_there_is_no_reward_but_another_try(VideoTypes videos)
    {
        DevelopData.Instant.Videos = videos;
        ViewAdsManager.Instant.ShowRewardedAd(RewardZone.ShopChest);
        Run(0.5);
        // A card has to be closed before its end, while a missing video needs no help to fail.
        if (videos == VideoTypes.Card) BackButtonManager.Instant.CloseLatestUI();
        Run(0.1);
        Assert.NotNull(Stage.Find<GenericToast>());
        Assert.Empty(Asked());

        DevelopData.Instant.Videos = VideoTypes.Card;
        ViewAdsManager.Instant.ShowRewardedAd(RewardZone.ShopChest);
        // The card lasts about a second: after 0.9 there is no request, after 1.1 there is one.
        Run(0.9);
        Assert.Empty(Asked());
        Run(0.2);
        Assert.Equal(["rq_purchase_item"], Asked());
        // A card that ran to its end has also closed itself.
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);
    }
}
