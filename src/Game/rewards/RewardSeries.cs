/*
 * Copies the rewards into a queue and works through it by callbacks. The local step takes one
 * reward and hands itself on as what to run after it, so it is called again for the next one. Once
 * the queue is empty, the caller's action runs.
 */
namespace Felthaven.Game.Rewards;

/// <summary>Shows rewards one after the other, each once the player has closed the one before.</summary>
static class RewardSeries
{
    public static void Show(string title, IEnumerable<ObtainedItem> rewards, Action then)
    {
        Queue<ObtainedItem> waiting = new(rewards);
        ShowNext();

        void ShowNext()
        {
            if (waiting.TryDequeue(out ObtainedItem reward)) ShowOne(title, reward, ShowNext);
            else then();
        }
    }

    /// <summary>A reward without a pop-up is skipped.</summary>
    static void ShowOne(string title, ObtainedItem reward, Action then)
    {
        // The money calls below don't take reward.Value, so the amount goes into this shared model
        // before one of them is made.
        ObtainCashFullPopupModel.Instant.CashAmount = reward.Value;
        switch (reward.Kind)
        {
            case ObtainedKind.Money when (ServerMoneyType)reward.Index is ServerMoneyType.Gold:
                ReferenceManager.ShowObtainGoldFXPopup(title, then);
                break;
            case ObtainedKind.Money when (ServerMoneyType)reward.Index is ServerMoneyType.Diamond:
                ReferenceManager.ShowObtainCashFXPopup(title, then);
                break;
            case ObtainedKind.Money when (ServerMoneyType)reward.Index is ServerMoneyType.Crystal:
                ReferenceManager.ShowObtainCrystalFXPopup(title, then);
                break;
            // Has to stay behind the three guarded money cases, since it matches money of whatever
            // index.
            case ObtainedKind.Money:
                ReferenceManager.ShowObtainSlotCoinPopup(
                    title, ObtainCashFullPopupModel.PostItemParase((int)ServerRewardItemType.Money, reward.Index), then);
                break;
            case ObtainedKind.Cue:
                ReferenceManager.ReceivedGachaCue(CueModel.CreateShopCueData(reward.Index, reward.Value), then);
                break;
            // An index without a row in the table fails this pattern and ends in the default case.
            case ObtainedKind.Material when TableUtil.Find<BS_MATERIAL>(reward.Index) is { } material:
                ReferenceManager.ShowObtainRareMaterialRewardPopup(title, material, reward.Value, then);
                break;
            default:
                // Nothing opens here that could call back later, so the series has to be carried
                // on by hand. Without this call the remaining rewards and the caller's action
                // would never come.
                then();
                break;
        }
    }
}
