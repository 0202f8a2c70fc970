namespace Felthaven.Game.Rewards;

/// <summary>One reward of a kind of money or chips, and what shared shots have brought.</summary>
public sealed class ObtainCashFullPopupModel : MenuModel<ObtainCashFullPopupModel>
{
    /// <summary>Set right before the pop-up is opened.</summary>
    public int CashAmount { get; set; }

    /// <summary>From the last message, to be shown one after another.</summary>
    public List<ObtainCashData> shareRewardData { get; } = [];

    public void ReceiveRewardItem(rs_reward_item_list message)
    {
        shareRewardData.Clear();
        for (int i = 0; i < message.itemIndex.Count; i++)
            shareRewardData.Add(new(Texts.Get(Say.RewardForSharing), PostItemParase(message.itemType[i], message.itemIndex[i]), message.itemAmount[i]));
        ReferenceManager.ReceiveShareShotReward();
    }

    /// <summary>Lists of rewards number their kinds otherwise than mails do.</summary>
    public static ReceiveItemType PostItemParase(int itemType, int itemIndex)
    {
        const int MoneyByMail = 1;
        return itemType == (int)ServerRewardItemType.Money ? ReceivePostMenuModel.PostItemParase(MoneyByMail, itemIndex) : ReceiveItemType.COIN;
    }
}
