/*
 * Chooses a sprite name for a prize by its kind of money or its material row. The overload for
 * slot rewards looks at the kind first and then hands over to one of the other two.
 */
namespace Felthaven.Game.Rewards;

/// <summary>Names of the large pictures for money and chips.</summary>
static class PrizePicture
{
    const int SmallChip = 2000, LargestChip = 2003, UpgradeChip = 2100, CopyChip = 2200;

    /// <summary>
    /// Gold has no case of its own: it gets the last picture, as does any number that matches no
    /// listed kind.
    /// </summary>
    public static string Of(ServerMoneyType money) => money switch
    {
        ServerMoneyType.Diamond => UIDefine.NewMultiCashSprite,
        ServerMoneyType.Crystal => UIDefine.NewMultiCrystalSprite,
        ServerMoneyType.Bronze => UIDefine.Global_BronzeCoinObtainPopupSprite,
        ServerMoneyType.Silver => UIDefine.Global_SilverCoinObtainPopupSprite,
        ServerMoneyType.RoseGold => UIDefine.Global_RoseGoldCoinObtainPopupSprite,
        ServerMoneyType.Platinum => UIDefine.Global_PlatinumCoinObtainPopupSprite,
        _ => UIDefine.NewMultiMoneySprite,
    };

    /// <summary>
    /// The four chips in a row count from 1, so 2000 gives fx_lvupcard_1 and 2003 gives
    /// fx_lvupcard_4. Other materials use the icon from their table row.
    /// </summary>
    public static string Of(BS_MATERIAL material) => material.index switch
    {
        >= SmallChip and <= LargestChip => $"fx_lvupcard_{material.index - SmallChip + 1}",
        UpgradeChip => "fx_exp_bonus_upgrade",
        CopyChip => "fx_exp_bonus_copy",
        _ => material.Icon_Name,
    };

    /// <summary>Everything but money and chips is shown as a box.</summary>
    public static string Of(SlotRewardData reward) => reward.Kind switch
    {
        ServerRewardItemType.Money => Of((ServerMoneyType)reward.itemIndex),
        ServerRewardItemType.Material when TableUtil.Find<BS_MATERIAL>(reward.itemIndex) is { } material => Of(material),
        _ => "fx_exp_bonus_box",
    };
}
