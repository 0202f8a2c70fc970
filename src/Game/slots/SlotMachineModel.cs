namespace Felthaven.Game.Slots;

/// <summary>What the last spins brought, and the jackpot.</summary>
public sealed class SlotMachineModel : MenuModel<SlotMachineModel>
{
    /// <summary>The spins of the last answer, in the server's order; none after a refusal.</summary>
    public List<SlotResultData> resultDataList { get; } = [];

    /// <summary>What ten spins together have brought on top.</summary>
    public List<SlotRewardData> slotBonusReward { get; } = [];

    public JackpotInfo jackpotInfo { get; private set; }

    /// <summary>The next spin to be shown.</summary>
    public int currDataIndex { get; set; }

    /// <summary>Spins that are still to be shown.</summary>
    public int spinCount { get; set; }

    /// <summary>Also after a refusal, with the server's reason: the reels wait for an answer.</summary>
    public event Action<int>? ReceiveSlotResultDataEvent;

    public event Action<JackpotInfo>? ReceiveSlotJackpotInfo;

    public void ReceivedSlotResultData(rs_run_slotmachine message)
    {
        resultDataList.Clear();
        if (message.result == 0)
        {
            for (int i = 0; i < message.slotResult.Count; i++)
                if (TableUtil.Find<BS_SLOTGATCHA_TABLE>(message.slotResult[i]) is { } outcome) resultDataList.Add(new() { table = outcome, reelOrder = i + 1 });
            AddRewards(message);
        }

        currDataIndex = 0;
        spinCount = resultDataList.Count;
        ReceiveSlotResultDataEvent?.Invoke(message.result);
    }

    public SlotResultData? FindSlotResultData(int reelOrder) => resultDataList.Find(spin => spin.reelOrder == reelOrder);

    public void ResetSlotMachineReward()
    {
        resultDataList.Clear();
        slotBonusReward.Clear();
    }

    public void Received10BonusReward(rs_reward_item_list message)
    {
        for (int i = 0; i < message.itemType.Count; i++)
            slotBonusReward.Add(new(message.itemType[i], message.itemIndex[i], message.param1[i], message.param2[i]));
    }

    public void ReceivedJackpotInfo(rs_jackpot_info message)
    {
        if (message.result == 0) jackpotInfo = new(true, message.rewardType, message.jackpotReward, message.bonusReward);
        else if (message.result == 1) ResetJackpotInfo();
        ReceiveSlotJackpotInfo?.Invoke(jackpotInfo);
    }

    public void ResetJackpotInfo() => jackpotInfo = jackpotInfo with { isReady = false };

    void AddRewards(rs_run_slotmachine message)
    {
        const int OfSpin = 1;
        for (int i = 0; i < message.rewardType.Count; i++)
        {
            if (message.rewardType[i] != OfSpin) continue;
            FindSlotResultData(message.rewardReelOrder[i])?.rewardList.Add(new(
                message.rewardItemType[i], message.rewardItemIndex[i], message.rewardItemParam1[i], message.rewardItemParam2[i]));
        }
    }
}
