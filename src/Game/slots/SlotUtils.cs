using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots;

/// <summary>Whether the player can pay for spins, and what the machines pay.</summary>
public static class SlotUtils
{
    const int TenSpins = 10;

    /// <summary>Whether the player has the coins for ten spins of the rose gold machine.</summary>
    public static bool CheckSlot10SpinCoinRemain() =>
        FindSlotTable(SLOT_TYPE.ROSEGOLD) is { } machine && CheckSlot10SpinCoinRemain(new(machine));

    /// <summary>The best coin of which the player has ten, or bronze if there is none. Platinum never counts.</summary>
    public static SLOT_COIN_TYPE CheckSlot10SpinCoinRemain_Type() =>
        UIDefine.GetProfileMoneyAmount(ServerMoneyType.RoseGold) >= TenSpins ? SLOT_COIN_TYPE.ROSEGOLD_COIN
        : UIDefine.GetProfileMoneyAmount(ServerMoneyType.Silver) >= TenSpins ? SLOT_COIN_TYPE.SILVER_COIN
        : SLOT_COIN_TYPE.BRONZE_COIN;

    public static bool CheckSlotCoinRemain(SlotMachineInfo info) =>
        UIDefine.GetProfileMoneyAmount(info.Currency) >= info.tableSlot.spin_Coin_Value;

    public static bool CheckSlot10SpinCoinRemain(SlotMachineInfo info) =>
        UIDefine.GetProfileMoneyAmount(info.Currency) >= info.tableSlot.spin10_Coin_Value;

    /// <summary>At the rose gold machine, each player gets ten spins for free once.</summary>
    public static bool IsFirstSpinsFree(SlotMachineInfo info) =>
        info.slotType == SLOT_TYPE.ROSEGOLD && !TutorialManager.IsTutorialSlotClear;

    /// <summary>Ten spins cost Gold too.</summary>
    public static bool CheckGoldRemain(SlotMachineInfo info) =>
        UIDefine.GetProfileMoneyAmount(ServerMoneyType.Gold) >= info.tableSlot.spin10_Need_Gold;

    public static BS_SLOT_TABLE? FindSlotTable(SLOT_TYPE type) =>
        TableUtil.All<BS_SLOT_TABLE>().FirstOrDefault(machine => machine.slot_Type == type);

    /// <summary>
    /// The picture of an outcome's prize: the special prize of a big win or jackpot, otherwise what every spin pays. Empty for an unknown
    /// prize.
    /// </summary>
    public static string GetReelTreeSpriteName(SlotGachaGroupInfo prizes, SLOT_TREE_TYPE tree) => PrizeOf(prizes, tree) switch
    {
        (SLOT_REWARD_TYPE.MONEY, int money) => UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)money),
        (SLOT_REWARD_TYPE.MATERIAL, int material) => TableUtil.Find<BS_MATERIAL>(material)?.Icon_Name ?? "",
        _ => "",
    };

    /// <summary>The name of the prize whose picture <see cref="GetReelTreeSpriteName"/> returns.</summary>
    public static string GetSlotRewardItemName(SlotGachaGroupInfo prizes, SLOT_TREE_TYPE tree) => PrizeOf(prizes, tree) switch
    {
        (SLOT_REWARD_TYPE.MONEY, int money) => UIDefine.ServerMoneyTypeToLocalizeName((ServerMoneyType)money),
        (SLOT_REWARD_TYPE.MATERIAL, int material) when TableUtil.Find<BS_MATERIAL>(material) is { } row =>
            Texts.Get($"{row.Material_Name}"),
        _ => "",
    };

    static (SLOT_REWARD_TYPE Type, int Index) PrizeOf(SlotGachaGroupInfo prizes, SLOT_TREE_TYPE tree)
    {
        bool special = tree is SLOT_TREE_TYPE.BIGWIN or SLOT_TREE_TYPE.MEGAWIN or SLOT_TREE_TYPE.ULTRAWIN or SLOT_TREE_TYPE.JACKPOT;
        SlotPrize prize = prizes[special ? tree : SLOT_TREE_TYPE.BASIC];
        return ((SLOT_REWARD_TYPE)prize.ItemType, prize.ItemIndex);
    }
}
