namespace Felthaven.Game.Slots;

/// <summary>The current slot machine, what its last spins brought, and what the player owned before them.</summary>
public sealed class SlotMachineModel : MenuModel<SlotMachineModel>
{
    static readonly ServerMoneyType[] shown =
    [
        ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal,
        ServerMoneyType.Bronze, ServerMoneyType.Silver, ServerMoneyType.RoseGold, ServerMoneyType.Platinum,
    ];

    readonly Dictionary<int, FXCharacterData_Global> PrevCharDataDic = [];

    /// <summary>Null until a machine is chosen.</summary>
    public SlotMachineInfo? slotinfo { get; set; }

    /// <summary>The spins of the last answer in the order in which they are shown; none after a refusal.</summary>
    public List<SlotResultData> resultDataList { get; } = [];

    /// <summary>The extra prizes for ten spins bought together.</summary>
    public List<SlotRewardData> slotBonusReward { get; } = [];

    /// <summary>Picture pages about the machines, each with its number.</summary>
    public List<(int ID, Textures Picture)> SlotChartPages { get; } = [];

    public JackpotInfo jackpotInfo { get; private set; }

    /// <summary>Place of the next spin to be shown, from 0.</summary>
    public int currDataIndex { get; set; }

    /// <summary>Spins that are still to be shown.</summary>
    public int spinCount { get; set; }

    /// <summary>Whether a machine is at work. Meanwhile challenges from friends are declined.</summary>
    public bool isBlockInput { get; set; }

    public event Action<JackpotInfo>? ReceiveSlotJackpotInfo;

    /// <summary>
    /// Called when the player starts the reels. Until the prizes are shown, the money labels keep the old balance less the price, and the
    /// characters their old pieces: the server's messages would reveal what the reels don't show yet.
    /// </summary>
    public void ProcBeforeSlotStart(int coins, int gold)
    {
        resultDataList.Clear();
        slotBonusReward.Clear();
        foreach (ServerMoneyType money in shown) GlobalProfileInfo.Instant.SetTemp(money, UIDefine.GetProfileMoneyAmount(money));
        if (slotinfo != null) GlobalProfileInfo.Instant.AddTemp(slotinfo.Currency, -coins);
        GlobalProfileInfo.Instant.AddTemp(ServerMoneyType.Gold, -gold);
        PrevCharDataDic.Clear();
        foreach (CharacterData_Global one in CharacterModel_Global.Instant.myCharacterData.Values)
            PrevCharDataDic[one.charIndex] = new(one.charSerial, one.charIndex, one.charLevel, one.pieceCount, one.pieceMaxCount);
    }

    /// <summary>Called when a prize is shown: if it is money, adds it to the balance that the player sees.</summary>
    public static void Land(SlotRewardData reward)
    {
        if (reward.Kind == ServerRewardItemType.Money)
            GlobalProfileInfo.Instant.AddTemp((ServerMoneyType)reward.itemIndex, reward.itemParam1);
    }

    /// <summary>
    /// Returns the level and pieces that a character had before this reward, and adds the reward, so that the next one of the same spins
    /// starts from there.
    /// </summary>
    public FXCharacterData_Global LandPieces(SlotRewardData reward)
    {
        if (!CharacterModel_Global.Instant.myCharacterData.TryGetValue(reward.itemIndex, out CharacterData_Global? now)) return default;
        FXCharacterData_Global before = PrevCharDataDic.GetValueOrDefault(
            reward.itemIndex, new(now.charSerial, now.charIndex, now.charLevel, now.pieceCount, now.pieceMaxCount));
        (int level, int pieces) = (before.charLevel, before.pieceCount + reward.Amount);
        // A character with all its pieces can still be without a level, because the first level may require other characters.
        for (; pieces >= before.pieceMaxCount && level < now.charLevel; level++) pieces -= before.pieceMaxCount;
        PrevCharDataDic[reward.itemIndex] = before with { charLevel = level, pieceCount = pieces };
        return before;
    }

    /// <summary>Called when the machine has stopped: the money labels show the real balance again.</summary>
    public static void RestoreQueuedMoneyData() => GlobalProfileInfo.Instant.ForceUpdateUserMoney();

    public void ReceivedSlotResultData(rs_run_slotmachine message)
    {
        resultDataList.Clear();
        if (message.result == 0)
        {
            for (int i = 0; i < message.slotResult.Count; i++)
                if (TableUtil.Find<BS_SLOTGATCHA_TABLE>(message.slotResult[i]) is { } outcome)
                    resultDataList.Add(new() { table = outcome, reelOrder = i + 1 });
            AddRewards(message);
            Stage.Random.Shuffle(resultDataList);
        }

        currDataIndex = 0;
        spinCount = resultDataList.Count;
    }

    public SlotResultData? FindSlotResultData(int reelOrder) => resultDataList.Find(spin => spin.reelOrder == reelOrder);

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
