// Dormant until slot machines show a win on a single card; so far FXSlotBigWin shows it.
using Felthaven.Game.Slots.Prizes;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Shows a win on one card: its name, the amount won, and up to two items that came with it. Then the card closes by itself.
/// </summary>
public sealed class SlotWinPrizePopupVP : Component
{
    const float RewardTime = 1.5f, EndDelayTime = 1.5f, EntryTime = 0.2f;

    readonly Label name = new("", TextStyles.Title.OnChalk()) { At = new(0f, 164f) };
    readonly Label reward = new("", TextStyles.Card.OnChalk()) { At = new(0f, 116f) };
    readonly PrizeCard[] items = [new() { At = new(-116f, -40f) }, new() { At = new(116f, -40f) }];
    readonly ScaleTween entry = new() { Enabled = false };
    readonly LableCounter counter = new();

    int amount;

    public SlotWinPrizePopupVP()
    {
        On = false;
        With = [entry, counter];
        Children = [new PopUpPlane(496, 424), name, reward, .. items];
        counter.targetLable = reward;
        counter.EndLableCountEvent += End;
    }

    public event Action? EndWinPrizeEvent;

    public void SetPrizeData(SlotResultData result)
    {
        name.Text = Texts.Get(WinLook.Of(result.Win_Effect).Name);
        amount = result.rewardList.Count > 0 ? result.rewardList[0].Amount : 0;
        reward.Text = "";
        for (int i = 0; i < items.Length; i++)
        {
            items[i].On = i + 1 < result.rewardList.Count;
            if (items[i].On && result.rewardList[i + 1] is var one
                && ObtainedItem.Of(one.itemType, one.itemIndex, one.itemParam1, one.itemParam2) is { } item)
                items[i].Show(item);
        }

        On = true;
        TweenUtils.Set(entry, new Vector3(0.1f), Vector3.One, EntryTime, Curve.EaseOut);
        entry.Finished.Set(() => counter.SetCount(amount, RewardTime, EndDelayTime, isdelay: true));
    }

    void End()
    {
        EndWinPrizeEvent?.Invoke();
        On = false;
    }
}
