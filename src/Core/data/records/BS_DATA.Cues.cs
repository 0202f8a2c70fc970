/*
 * Nests the enums for cues, materials and consumables in BS_DATA, so that records derived from it
 * can use them without a qualifier, as BS_CONSUMABLE does.
 */
namespace Felthaven.Core.Data.Records;

public abstract partial class BS_DATA
{
    public enum EMATERIAL_TYPE
    {
        LEVELUP_CHIP = 1,
        UPGRADE_CHIP = 2,
        COPY_CHIP = 3,
    }

    public enum CONSUMABLE_TYPE
    {
        USE_ITEM = 1001,
    }

    /// <summary>
    /// NONE is neither no nor yes. Compare with EUSE_DATA_YES, because a test for "not 0" would
    /// take -1 for yes.
    /// </summary>
    public enum ECUE_USE_DATA_TYPE
    {
        EUSE_DATA_NONE = -1,
        EUSE_DATA_NO = 0,
        EUSE_DATA_YES = 1,
    }

    public enum ECUE_TYPE
    {
        ECUE_TYPE_STANDARD = 1,
        ECUE_TYPE_PREMIUM = 2,
        ECUE_TYPE_LOCAL = 3,
        ECUE_TYPE_REWARD = 4,
    }

    public enum ECUE_BUY_COST_TYPE
    {
        ECUE_BUY_COST_TYPE_DEFAULT = 0,
        ECUE_BUY_COST_TYPE_GOLD = 1,
        ECUE_BUY_COST_TYPE_CASH = 2,
    }

    public enum ECUE_REPAIR_COST_TYPE
    {
        ECUE_REPAIR_COST_TYPE_GOLD = 1,
        ECUE_REPAIR_COST_TYPE_CASH = 2,
    }
}
