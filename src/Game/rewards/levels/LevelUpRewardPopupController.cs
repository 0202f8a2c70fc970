namespace Felthaven.Game.Rewards.Levels;

/// <summary>The rewards of all player levels. They can only be collected in order, from the lowest on.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/LevelUpRewardPopup")]
sealed partial class LevelUpRewardPopupController() :
    MissionRewardsController(
        Say.LevelRewards, BS_DATA.MISSION_GROUP_TYPE.MISSION_MAIN, RewardZone.LevelReward,
        (LevelRewardRow.RowWidth, LevelRewardRow.Step, ListHeight))
{
    const int ListHeight = 518, MostWithoutScrolling = 3;

    int shownTaken;

    protected override string RewardTitle => Say.LevelRewards;

    protected override (int Mission, int Goal)? Next =>
        LevelReward.All.Where(static reward => !reward.IsTaken && reward.Level <= PlayerLevel)
            .Select(static reward => ((int, int)?)(reward.Mission, reward.Level)).FirstOrDefault();

    static int PlayerLevel => NetData.Instant.AccountProfile.account.lv;

    protected override void FillList()
    {
        IReadOnlyList<LevelReward> rewards = LevelReward.All;
        int next = Next?.Goal ?? 0;
        List.Fill(rewards, reward => new LevelRewardRow(reward, reward.Level <= PlayerLevel, reward.Level == next)
        {
            Collected = wanted => CollectTwice(wanted.Mission),
        });
        Area.View.Enabled = rewards.Count > MostWithoutScrolling;
        int taken = rewards.Count(static reward => reward.IsTaken);
        // The player may have scrolled since the list came, which it does again after a lost connection.
        if (taken == shownTaken) return;
        shownTaken = taken;
        Area.View.ToStart();
        // Begins with the last reward that was collected, so that the next one is second from the top.
        Area.View.MoveBy(new Vector2(0f, Math.Max(0, taken - 1) * LevelRewardRow.Step));
        Area.View.KeepInside();
    }

    protected override void InitData()
    {
        shownTaken = -1;
        base.InitData();
    }

    [Hears(nameof(ReferenceManager.OpenLevelUpRewardPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.OpenLevelMissionDataSet))] void OnStatus(rs_mission_status _) => ShowStatus();

    [Hears(nameof(ReferenceManager.OpenLevelUpMissionReward))] void OnReward(rs_reward_item_list reward) => ShowReward(reward);
}
