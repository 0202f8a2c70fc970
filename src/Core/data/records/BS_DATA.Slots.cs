/*
 * Names the numbers found in slot-machine rows: BS_SLOT_TABLE derives a SLOT_TYPE from its index
 * and stores a SLOT_COIN_TYPE, and BS_SLOTGATCHA_TABLE parses its text into a SLOT_TREE_TYPE.
 */
namespace Felthaven.Core.Data.Records;

public abstract partial class BS_DATA
{
    public enum SLOT_TYPE
    {
        BRONZE = 0,
        SILVER = 1,
        ROSEGOLD = 2,
        PLATINUM = 3,
        DIAMOND = 4,
    }

    public enum SLOT_COIN_TYPE
    {
        BRONZE_COIN = 11,
        SILVER_COIN = 12,
        ROSEGOLD_COIN = 13,
        PLATINUM_COIN = 14,
        /// <summary>
        /// Breaks the run from 11 to 14, so a coin can't be computed as SLOT_TYPE plus 11: DIAMOND
        /// would give 15.
        /// </summary>
        DIAMOND_COIN = 2,
    }

    public enum SLOT_REWARD_TYPE
    {
        NONE = 0,
        MONEY = 1,
        CUE = 2,
        MATERIAL = 6,
        CHARACTER = 7,
        GACHA = 8,
    }

    public enum SLOT_TREE_TYPE
    {
        BASIC = 0,
        BAR1_3 = 1,
        BAR2_3 = 2,
        BAR3_3 = 3,
        BIGWIN = 11,
        MEGAWIN = 12,
        ULTRAWIN = 13,
        CHERRY3 = 21,
        JACKPOT = 31,
        ANYBAR = 123,
        ANY1 = 2100,
        ANY2 = 21210,
        ANYSEVEN = 111213,
    }
}
