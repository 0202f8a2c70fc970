namespace Felthaven.Game.Rewards.Videos;

/// <summary>
/// Shows videos that bring a reward. A desktop has none, so each counts as watched at once: otherwise some chests could never be opened.
/// </summary>
public sealed class GoogleAdmobManager : ScriptSingleton<GoogleAdmobManager>
{
    const float CardTime = 1f;

    bool isShowing;

    public void Initialize() { }

    /// <summary>
    /// Does nothing while another video is shown, or the asker's last reward is still on its way: the second click of a double click would
    /// be refused. The reward never comes before the next frame, as with a real video.
    /// </summary>
    public void ShowRewardAD(RewardZone zone, IRequestSender asker)
    {
        if (isShowing || asker is ServerCall { IsOpen: true }) return;
        isShowing = true;
        NetData.Instant.Run(Show(zone, asker));
    }

    IEnumerator<Wait> Show(RewardZone zone, IRequestSender asker)
    {
        yield return Wait.Frame;
        bool isWatched = DevelopData.Instant.Videos == DevelopData.VideoTypes.Watched;
        if (DevelopData.Instant.Videos == DevelopData.VideoTypes.Card)
        {
            GenericPopup? card = PopupManager.Instant.AddMsgBoxOk(null, "Video", Wording.CANCEL, playEndAnimation: false);
            float end = Clock.Game + CardTime;
            yield return Wait.Until(() => !card.IsAlive() || Clock.Game >= end);
            isWatched = card.IsAlive();
            if (isWatched) card!.ImmediateDestroy();
        }

        isShowing = false;
        if (!isWatched) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThereIsNoVideoRightNow));
        else if (NetworkSession.isActivated) Reward(zone, asker);
    }

    static void Reward(RewardZone zone, IRequestSender asker)
    {
        ChestModel chests = ChestModel.Instant;
        switch (zone)
        {
            case RewardZone.DailyMission or RewardZone.LevelReward:
                asker.On_rq_collect_mission_reward_twice(MissionModel.Instant.AdVideoTwiceIndex);
                break;
            case RewardZone.MatchReward: asker.On_rq_last_stage_reward_twice(); break;
            case RewardZone.ShopChest when chests.adBoxSerial != 0: asker.On_rq_open_box(chests.adBoxSerial); break;
            case RewardZone.ShopChest: asker.On_rq_purchase_item(chests.saleItemSerial, chests.shopTableIndex); break;
            case RewardZone.FreeChest: asker.On_rq_time_event(1); break;
            case RewardZone.WinChest: asker.On_rq_reward_win_box(); break;
            case RewardZone.Energy: asker.On_rq_event_mission_energy_charge(); break;
        }
    }
}
