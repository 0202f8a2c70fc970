using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>
/// Counts above the reels what the player has won since the machine was opened: what every spin pays, and the prizes of ultra, mega and big
/// wins. Each kind of machine has its own counts. Places are relative to the middle of the screen.
/// </summary>
public sealed class SlotRewardItemsVP : Component
{
    const float FirstWell = -160.5f, BetweenWells = 211f, High = 138f;

    readonly RewardWell[] wells =
    [
        .. new[] { "", "win_mark_ultra", "win_mark_mega", "win_mark_big" }.Select(static (mark, i) =>
            new RewardWell(mark) { At = new(FirstWell + BetweenWells * i, High) }),
    ];
    readonly Dictionary<int, long[]> totals = [];

    SlotMachineInfo? machine;

    public SlotRewardItemsVP() => Children = [.. wells, Combination];

    enum ItemSlot
    {
        Every,
        Ultra,
        Mega,
        Big,
    }

    /// <summary>Shows the row of symbols that has just paid.</summary>
    public WonCombination Combination { get; } = new() { At = new(408f, 236f) };

    /// <summary>The place of the well that counts what every spin pays; prizes fly to it.</summary>
    public Vector2 Goal => wells[0].At + wells[0].Goal;

    /// <summary>The place of the well that counts wins of this kind. A jackpot has none, and leaves the screen at its right edge.</summary>
    public static Vector2 PlaceOf(SlotWinEffect win) => win switch
    {
        SlotWinEffect.JackpotWin => new(Screen.UnitsWide / 2f + 60f, High),
        SlotWinEffect.UltraWin => PlaceOf(ItemSlot.Ultra),
        SlotWinEffect.MegaWin => PlaceOf(ItemSlot.Mega),
        _ => PlaceOf(ItemSlot.Big),
    };

    /// <summary>Called when a machine is opened from the list: all counts begin anew.</summary>
    public void ClearRewardUnit()
    {
        totals.Clear();
        Combination.Hide();
    }

    public void InitData(SlotMachineInfo info)
    {
        machine = info;
        if (info.Prizes is not { } prizes) return;
        SLOT_TREE_TYPE[] trees = [SLOT_TREE_TYPE.BASIC, SLOT_TREE_TYPE.ULTRAWIN, SLOT_TREE_TYPE.MEGAWIN, SLOT_TREE_TYPE.BIGWIN];
        for (int i = 0; i < wells.Length; i++) wells[i].Show(SlotUtils.GetReelTreeSpriteName(prizes, trees[i]), Totals[i]);
    }

    /// <summary>Counts the prize that every spin pays, and adds it to the balance that is shown.</summary>
    public void AddExpRewardItem(SlotResultData result)
    {
        if (result.rewardList.Count == 0) return;
        SlotRewardData reward = result.rewardList[0];
        SlotMachineModel.Land(reward);
        Add(ItemSlot.Every, reward, result.Tree);
    }

    /// <summary>
    /// Counts the other prizes of a big win, except cues and characters. The balance has included them since the win was celebrated.
    /// </summary>
    public void AddSpecialRewardItem(SlotResultData result)
    {
        ItemSlot? slot = result.Tree switch
        {
            SLOT_TREE_TYPE.BIGWIN => ItemSlot.Big,
            SLOT_TREE_TYPE.MEGAWIN => ItemSlot.Mega,
            SLOT_TREE_TYPE.ULTRAWIN => ItemSlot.Ultra,
            _ => null,
        };
        if (slot is not { } counted) return;
        foreach (SlotRewardData reward in result.rewardList.Skip(1).Where(static reward => !reward.IsInBox))
            Add(counted, reward, result.Tree);
    }

    long[] Totals
    {
        get
        {
            int group = machine?.tableSlot.spin_Reward ?? 0;
            if (!totals.TryGetValue(group, out long[]? counts)) totals.Add(group, counts = new long[wells.Length]);
            return counts;
        }
    }

    static Vector2 PlaceOf(ItemSlot slot) => new(FirstWell + BetweenWells * (int)slot, High);

    void Add(ItemSlot slot, SlotRewardData reward, SLOT_TREE_TYPE tree)
    {
        bool isLarge = tree is SLOT_TREE_TYPE.BIGWIN or SLOT_TREE_TYPE.MEGAWIN or SLOT_TREE_TYPE.ULTRAWIN or SLOT_TREE_TYPE.JACKPOT,
            isPlain = tree == SLOT_TREE_TYPE.BASIC;
        long now = Totals[(int)slot] += reward.Amount;
        wells[(int)slot].Add(reward.Amount, now, isPlain ? 1.2f : isLarge ? 2f : 1.5f, isPlain ? 0 : isLarge ? 26 : 10);
        if (!isPlain) JukeBox.Instant.Play("POOL_SLOT_REEL_REWARD_ITEM", false);
        if (machine?.Prizes is { } prizes)
            Combination.Show(tree, SlotUtils.GetReelTreeSpriteName(prizes, SLOT_TREE_TYPE.BASIC), prizes[tree].Amount);
    }
}
