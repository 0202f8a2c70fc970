/*
 * Holds the settings for sales, monthly goods, slot machines and cue experience, as part of PAM.
 * Most sale percentages are marked HasNoEffect, so changing them alters no price.
 */
namespace Felthaven.Core.Data.Parameters;

public sealed partial class PAM
{
    [Key("SHOP_GACHA_ONE_SALE_PERCENT", HasNoEffect = true)] public int ShopGachaOneSalePercent { get; private set; }
    [Key("SHOP_GACHA_SALE_PERCENT", HasNoEffect = true)] public int ShopGachaSalePercent { get; private set; } = 10;
    [Key("SHOP_GACHA_NEW_SALE_PERCENT", HasNoEffect = true)] public int ShopGachaNewSalePercent { get; private set; } = 10;
    [Key("SHOP_CHARACTER_GACHA_NEW_SALE_PERCENT", HasNoEffect = true)]
    public int ShopCharacterGachaNewSalePercent { get; private set; } = 10;
    /// <summary>
    /// Has an effect, unlike its counterpart isEnableMonthlyGoodsIOS, and starts as true.
    /// </summary>
    [Key("MONTHLY_GOODS_ANDROID")] public bool isEnableMonthlyGoodsAndroid { get; private set; } = true;
    [Key("CUE_DISASSEMBLE_EVENT_PERCENT", HasNoEffect = true)] public int CueDisassembleEventPercent { get; private set; }
    /// <summary>
    /// Without KeepsRest, a shorter list in the text doesn't keep the remaining numbers from here,
    /// so the text should give all three.
    /// </summary>
    [Key("SLOTMACHINE_CUE_EXP_GET")] public int[] SlotMachineCueExp { get; private set; } = [100, 1000, 10000];
    [Key("SLOT_MODE_UI_TYPE")] public SlotModeUIType SlotModeUIType { get; private set; } = SlotModeUIType.UIBet;
    [Key("SHOP_CHARACTER_GACHA_SALE_PERCENT", HasNoEffect = true)] public int ShopCharacterGachaSalePercent { get; private set; } = 10;
    [Key("SHOP_LEGEND_CUE_SALE_MARK_ENABLE", HasNoEffect = true)] public bool isShopLegendCueSaleMark { get; private set; } = true;
    [Key("MONTHLY_GOODS_IOS", HasNoEffect = true)] public bool isEnableMonthlyGoodsIOS { get; private set; }
    /// <summary>
    /// Both parts of the need are one parameter: the least rareness and the number that goes with
    /// it.
    /// </summary>
    [Key("DIAMOND_SLOT_10SPIN_CUE_BONUS", HasNoEffect = true)]
    public CueNeed DiamondSlotCueBonus { get; private set; } = new(PAMCueRareness.CueRare, 6);
}
