/*
 * Nests the enums for shop groups, goods, payments and spin rewards in BS_DATA, for use in derived
 * records without a qualifier.
 */
namespace Felthaven.Core.Data.Records;

public abstract partial class BS_DATA
{
    public enum EMESSAGEPACK_PACK_COST_TYPE
    {
        EMESSAGEPACK_PACK_COST_TYPE_FREE = 0,
        EMESSAGEPACK_PACK_COST_TYPE_GOLD = 1,
        EMESSAGEPACK_PACK_COST_TYPE_CASH = 2,
    }

    /// <summary>
    /// No member has 10. CHEST is 11 here but 10 in ESHOP_SHOP_TYPE, so the two can't be cast into
    /// each other.
    /// </summary>
    public enum ESHOP_SHOP_GROUP
    {
        SLOTMACHINE = 0,
        NORMAL = 1,
        PVP = 2,
        DAILY = 3,
        PROMOTION = 4,
        ALLIN = 5,
        CRYSTAL = 6,
        CLUB = 7,
        CHARACTER = 8,
        DAILYDEAL = 9,
        CHEST = 11,
    }

    public enum ESHOP_SHOP_TYPE
    {
        DAILY_RENEW = 0,
        CUE = 1,
        MATERIAL = 2,
        GOLD = 3,
        GEM = 4,
        SPIN = 5,
        GACHA = 6,
        CUE_PIECE = 7,
        MESSAGEPACK = 8,
        GOLD_GLOBAL = 9,
        CHEST = 10,
    }

    /// <summary>
    /// Says what a buyer pays with, not what is sold: gold is 1 here but 3 as goods in
    /// ESHOP_SHOP_TYPE.
    /// </summary>
    public enum ESHOP_PAYMENT_TYPE
    {
        GOLD = 1,
        GEM = 2,
        CRYSTAL = 3,
        REALMONEY = 4,
        PVPCOIN = 5,
    }

    public enum ESHOP_SELL_GROUP_TYPE
    {
        NONE = 0,
        CUE_NORMAL = 1,
        CUE_SUPERIOR = 3,
        CUE_PREMIUM = 4,
        CUE_LEGENDARY = 5,
        CHIP = 10,
    }

    /// <summary>
    /// A cue is 4 here but 5 in ELVL_LVLUP_REWARD_TYPE, so a reward's number means nothing without
    /// its enum.
    /// </summary>
    public enum ESPIN_REWARD_TYPE
    {
        ESPIN_REWARD_TYPE_GOLD = 1,
        ESPIN_REWARD_TYPE_CASH = 2,
        ESPIN_REWARD_TYPE_SPIN = 3,
        ESPIN_REWARD_TYPE_CUE = 4,
    }
}
