namespace Felthaven.Game.Social;

/// <summary>A desktop has no videos: one counts as watched at once. None is ever shown between games.</summary>
public sealed class GoogleAdmobManager : ScriptSingleton<GoogleAdmobManager>
{
    public void Initialize() { }

    /// <summary>Whoever asks goes on first, as with a real video; only then it ends.</summary>
    public void ShowRewardAD(RewardZone zone) => NetData.Instant.Run(Watch(zone));

    static IEnumerator<Wait> Watch(RewardZone zone)
    {
        yield return Wait.Frame;
        if (NetworkSession.isActivated) Reward(zone);
    }

    static void Reward(RewardZone zone)
    {
        NetworkSession session = NetworkSession.Instant;
        ChestModel chests = ChestModel.Instant;
        switch (zone)
        {
            case RewardZone.DailyMission or RewardZone.LevelReward: session.On_rq_collect_mission_reward_twice(MissionModel.Instant.AdVideoTwiceIndex); break;
            case RewardZone.MatchReward: session.On_rq_last_stage_reward_twice(); break;
            case RewardZone.ShopChest when chests.adBoxSerial != 0: session.On_rq_open_box(chests.adBoxSerial); break;
            case RewardZone.ShopChest: session.On_rq_purchase_item(chests.saleItemSerial, chests.shopTableIndex); break;
            case RewardZone.FreeChest: session.On_rq_time_event(1); break;
            case RewardZone.WinChest: session.On_rq_reward_win_box(); break;
            case RewardZone.Energy: session.On_rq_event_mission_energy_charge(); break;
        }
    }
}
