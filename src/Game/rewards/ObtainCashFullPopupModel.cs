namespace Felthaven.Game.Rewards;

/// <summary>The amount of money or chips that the player has just got, and the rewards for shared shots.</summary>
public sealed class ObtainCashFullPopupModel : MenuModel<ObtainCashFullPopupModel>
{
    /// <summary>Set right before the pop-up is opened.</summary>
    public int CashAmount { get; set; }

    /// <summary>Rewards of the last message, to be shown one after another.</summary>
    public List<ObtainCashData> shareRewardData { get; } = [];

    public void ReceiveRewardItem(rs_reward_item_list message)
    {
        shareRewardData.Clear();
        for (int i = 0; i < message.itemIndex.Count; i++)
            shareRewardData.Add(
                new(Texts.Get(Say.RewardForSharing), PostItemParase(message.itemType[i], message.itemIndex[i]), message.itemAmount[i]));
        ReferenceManager.ReceiveShareShotReward();
    }

    /// <summary>Converts the kind of a reward, since lists of rewards number the kinds differently from mails.</summary>
    public static ReceiveItemType PostItemParase(int itemType, int itemIndex)
    {
        const int MoneyByMail = 1;
        return itemType == (int)ServerRewardItemType.Money
            ? ReceivePostMenuModel.PostItemParase(MoneyByMail, itemIndex)
            : ReceiveItemType.COIN;
    }
}
