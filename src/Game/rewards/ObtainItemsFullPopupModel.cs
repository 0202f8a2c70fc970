namespace Felthaven.Game.Rewards;

/// <summary>The latest rewards of each source that brings several at once, such as draws, quests and stages.</summary>
public sealed class ObtainItemsFullPopupModel : MenuModel<ObtainItemsFullPopupModel>
{
    /// <summary>Title above the latest rewards.</summary>
    public string Title { get; private set; } = "";

    /// <summary>Prizes of the last draw, whether it came from the shop, the club or a mail.</summary>
    public List<ObtainedItem> GachaItems { get; private set; } = [];

    /// <summary>How many rewards the server has sent, including those that aren't shown.</summary>
    public int DataCount { get; private set; }

    public bool IsSinglePayedGacha { get; private set; }

    public List<ObtainedItem> QuestMissionRewardItems { get; private set; } = [];

    public bool IsDailyQuestMission { get; private set; }

    /// <summary>How many of the last quest's rewards were money.</summary>
    public int QuestMoneyCount { get; private set; }

    public List<ObtainedItem> SingleMissionRewardItems { get; private set; } = [];

    /// <summary>Rewards that were collected together, with one sum for each kind of money.</summary>
    public List<ObtainedItem> CollectedItems { get; private set; } = [];

    /// <param name="useFilter">Whether each draw has two rows in the message, of which only the second is a reward.</param>
    public void SetGachaResult(rs_reward_item_list message, bool useFilter, bool payedGacha, string obtainPopupTitle)
    {
        int[] taken = [.. Enumerable.Range(0, message.itemIndex.Count).Where(i => !useFilter || i % 2 == 1)];
        Title = obtainPopupTitle;
        IsSinglePayedGacha = payedGacha;
        DataCount = taken.Length;
        GachaItems = Sorted(taken.Select(i => Item(message, i)).Where(item => item?.Kind != ObtainedKind.Money));
    }

    public void SetClubGachaResult(rs_reward_item_list message)
    {
        GachaItems = [];
        if (message.rewardParam is not (UIDefine.ShopTableClubGachaIndex or UIDefine.ShopTableClubBattleGachaIndex)) return;
        Title = Texts.Get(message.rewardParam == UIDefine.ShopTableClubGachaIndex ? Say.ClubDraw : Say.ClubBattleDraw);
        DataCount = message.itemIndex.Count;
        GachaItems = WithoutCharacters(message);
    }

    public void SetQuestRewardResult(rs_reward_item_list message)
    {
        const int Mission = 4, Quest = 5, DailyMissions = 1;
        QuestMissionRewardItems = [];
        DataCount = message.itemIndex.Count;
        if (message.rewardType == Quest) Title = Texts.Get(Say.QuestReward);
        if (message.rewardType == Mission)
        {
            IsDailyQuestMission = TableUtil.Find<BS_MISSION>(message.rewardParam)?.mission_Group == DailyMissions;
            Title = Texts.Get(IsDailyQuestMission ? Say.DailyMissionReward : Say.MissionReward);
        }

        List<ObtainedItem> all = WithoutCharacters(message);
        QuestMissionRewardItems = all.FindAll(item => item.Kind != ObtainedKind.Money);
        QuestMoneyCount = all.Count - QuestMissionRewardItems.Count;
        foreach (ObtainedItem diamonds in all.Where(item => item is { Kind: ObtainedKind.Money, Index: (int)ServerMoneyType.Diamond }))
        {
            ObtainCashFullPopupModel.Instant.CashAmount = diamonds.Value;
            ReferenceManager.ShowObtainCashFXPopup(Title);
        }
    }

    public void SetSingleMissionRewardResult(rs_reward_item_list message)
    {
        DataCount = message.itemIndex.Count;
        Title = Say.RewardsOfStage(message.rewardParam);
        SingleMissionRewardItems = WithoutCharacters(message);
        QueueManager.QueueSingleMissionReward();
    }

    public void SetCollected(string title, IEnumerable<ObtainedItem> rewards)
    {
        Title = title;
        ILookup<bool, ObtainedItem> isMoney = rewards.ToLookup(static reward => reward.Kind == ObtainedKind.Money);
        IEnumerable<ObtainedItem?> sums = isMoney[true].GroupBy(static money => money.Index)
            .Select(static alike => (ObtainedItem?)(alike.First() with { Value = alike.Sum(static money => money.Value) }));
        CollectedItems = Sorted(sums.Concat(isMoney[false].Cast<ObtainedItem?>()));
    }

    /// <summary>Shows the crystals that the player gets for a cue that was taken apart.</summary>
    public void ProcessDisassembleData(rs_cue_deconstruct message)
    {
        Title = Texts.Get(Say.YourCueWasTakenApart);
        if (message.gainCrystal < 1)
        {
            ReferenceManager.ShowCueDeconstructPopup();
            return;
        }

        ObtainCashFullPopupModel.Instant.CashAmount = message.gainCrystal;
        ReferenceManager.ShowObtainCrystalFXPopup(Texts.Get(Say.CrystalsFromYourCue), ReferenceManager.ShowCueDeconstructPopup);
    }

    static List<ObtainedItem> WithoutCharacters(rs_reward_item_list message) =>
        Sorted(
            Enumerable.Range(0, message.itemIndex.Count).Select(i => Item(message, i)).Where(item => item?.Kind != ObtainedKind.Character));

    static List<ObtainedItem> Sorted(IEnumerable<ObtainedItem?> items) =>
        [.. items.OfType<ObtainedItem>().OrderBy(item => item.Kind).ThenBy(item => item.Value)];

    /// <summary>The rewards in a message, in the server's order.</summary>
    public static IEnumerable<ObtainedItem> ItemsOf(rs_reward_item_list message) =>
        Enumerable.Range(0, message.itemIndex.Count).Select(i => Item(message, i)).OfType<ObtainedItem>();

    /// <summary>Null for a kind that the game doesn't show.</summary>
    static ObtainedItem? Item(rs_reward_item_list message, int i)
    {
        bool isGraded = (ServerRewardItemType)message.itemType[i] is ServerRewardItemType.Cue or ServerRewardItemType.Character;
        return ObtainedItem.Of(
            message.itemType[i], message.itemIndex[i], isGraded ? message.param1[i] : message.itemAmount[i], message.itemAmount[i]);
    }
}
