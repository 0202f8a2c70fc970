/*
 * Nests the enums for achievements, missions and their rewards in BS_DATA, where derived records
 * can use them without a qualifier.
 */
namespace Felthaven.Core.Data.Records;

public abstract partial class BS_DATA
{
    public enum ACHIEVEMENT_SORT_TYPE
    {
        ACHIEVEMENT_COMMON = 1,
        ACHIEVEMENT_8BALL = 2,
        ACHIEVEMENT_3CUSHION = 3,
    }

    public enum MISSION_GROUP_TYPE
    {
        MISSION_DAILY = 1,
        MISSION_MAIN = 2,
    }

    /// <summary>
    /// Plays have 1 to 5 and wins 6 to 9. From 2 on, a win is its play type plus 4, such as 3 and 7
    /// for 8-ball; the total has no counterpart.
    /// </summary>
    public enum MISSION_TYPE_TYPE
    {
        MISSION_TotalPlayAmount = 1,
        MISSION_3CushionPlayAmount = 2,
        MISSION_8BallPlayAmount = 3,
        MISSION_3CushionRacePlayAmount = 4,
        MISSION_8BallTournamentPlayAmount = 5,
        MISSION_3CushionWinAmount = 6,
        MISSION_8BallWinAmount = 7,
        MISSION_3CushionRaceWinAmount = 8,
        MISSION_8BallTournamentWinAmount = 9,
    }

    public enum MISSION_REWARD_TYPE
    {
        MISSION_MONEY = 1,
        MISSION_Cue = 2,
    }

    /// <summary>
    /// Don't cast this to ESHOP_PAYMENT_TYPE: 4 and 5 agree, but 3 is spins here and crystals
    /// there.
    /// </summary>
    public enum MISSION_REWARDMONEY_TYPE
    {
        MISSION_GOLD = 1,
        MISSION_CASH = 2,
        MISSION_SPIN = 3,
        MISSION_REALMONEY = 4,
        MISSION_PVPCOIN = 5,
    }

    /// <summary>
    /// Money and cue have the same numbers as in MISSION_REWARD_TYPE, but only this enum has a
    /// member for 0.
    /// </summary>
    public enum SINGLE_MISSION_REWARD_TYPE
    {
        None = 0,
        Money = 1,
        Cue = 2,
        Accessory = 3,
        Table = 4,
        CuePiece = 5,
        Material = 6,
    }

    public enum EVENT_MISSION_GROUP
    {
        STAGE = 1,
        TRICK_SHOT = 2,
        SCORE_CONTEST = 3,
    }
}
