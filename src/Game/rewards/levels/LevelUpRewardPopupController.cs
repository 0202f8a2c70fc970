namespace Felthaven.Game.Rewards.Levels;

/// <summary>What player levels bring. Only the lowest that wasn't taken can be.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/LevelUpRewardPopup")]
sealed partial class LevelUpRewardPopupController() :
    MissionRewardsController(Say.LevelRewards, BS_DATA.MISSION_GROUP_TYPE.MISSION_MAIN, RewardZone.LevelReward, (LevelRewardRow.RowWidth, LevelRewardRow.Step, ListHeight))
{
    const int ListHeight = 518, MostWithoutScrolling = 3;

    protected override string RewardTitle => Say.LevelRewards;

    protected override (int Mission, int Goal)? Next => LevelReward.All.Where(static reward => !reward.IsTaken && reward.Level <= PlayerLevel)
        .Select(static reward => ((int, int)?)(reward.Mission, reward.Level)).FirstOrDefault();

    static int PlayerLevel => NetData.Instant.AccountProfile.account.lv;

    protected override void FillList()
    {
        IReadOnlyList<LevelReward> rewards = LevelReward.All;
        int next = Next?.Goal ?? 0;
        List.Fill(rewards, reward => new LevelRewardRow(reward, reward.Level <= PlayerLevel, reward.Level == next) { Collected = wanted => CollectTwice(wanted.Mission) });
        Area.View.Enabled = rewards.Count > MostWithoutScrolling;
        Area.View.ToStart();
        // The last one that was taken stays to be seen above the next.
        Area.View.MoveBy(new Vector2(0f, Math.Max(0, rewards.Count(static reward => reward.IsTaken) - 1) * LevelRewardRow.Step));
        Area.View.KeepInside();
    }

    [Hears(nameof(ReferenceManager.OpenLevelUpRewardPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.OpenLevelMissionDataSet))] void OnStatus(rs_mission_status _) => ShowStatus();

    [Hears(nameof(ReferenceManager.OpenLevelUpMissionReward))] void OnReward(rs_reward_item_list reward) => ShowReward(reward);
}
