/*
 * Nests the enums for rooms, their rules and prizes, and club races in BS_DATA. Derived records
 * use them without a qualifier, as BS_CLUB_LEAGUE does for its two game rules.
 */
namespace Felthaven.Core.Data.Records;

public abstract partial class BS_DATA
{
    public enum EGAME_USE_DATA_TYPE
    {
        EUSE_DATA_NONE = -1,
        EUSE_DATA_NO = 0,
        EUSE_DATA_YES = 1,
    }

    /// <summary>
    /// The tens give the game: 1 for 8-ball, 2 for 3-cushion, 3 for 9-ball. In the units, 1 is 1V1
    /// and 3 is practice, but 2 is a tournament in 8-ball and a race in the others. The underscores
    /// are there because a C# name can't begin with a digit.
    /// </summary>
    public enum EGAME_ROOM_TYPE
    {
        NONE = -1,
        _8BALL_1V1 = 11,
        _8BALL_TOURNAMENT = 12,
        _8BALL_PRACTICE = 13,
        _8BALL_MISSION_EDIT = 14,
        _8BALL_MISSION = 15,
        _3CUSHION_1V1 = 21,
        _3CUSHION_RACE = 22,
        _3CUSHION_PRACTICE = 23,
        _9BALL_1V1 = 31,
        _9BALL_RACE = 32,
        _9BALL_PRACTICE = 33,
    }

    /// <summary>
    /// The numbers of a game aren't contiguous: 8-ball has 1 to 3, 11 and 12, and 3-cushion has 6
    /// to 10 and 15. Test for members, not for a range.
    /// </summary>
    public enum EGAME_ROOM_RULE1
    {
        _8BALL_STANDARD = 1,
        _8BALL_CALL = 2,
        _8BALL_ALLCALL = 3,
        _4BALL_NO_CUSHION = 4,
        _4BALL_END_WITH_3CUSHION = 5,
        _3CUSHION_STANDARD = 6,
        _3CUSHION_BETTING = 7,
        _3CUSHION_BETTING_OUTSIDERAIL_END = 8,
        _3CUSHION_STANDARD_OUTSIDERAIL = 9,
        _3CUSHION_BETTING_OUTSIDERAIL = 10,
        _8BALL_BETTING = 11,
        _8BALL_CARD = 12,
        _3CUSHION_CHAMPION_RANDOM = 15,
        _9BALL_STANDARD = 20,
        _9BALL_BETTING = 21,
    }

    public enum EGAME_ROOM_RULE2
    {
        EGAME_ROOM_RULE_NOLINE = 0,
        EGAME_ROOM_RULE_LINE = 1,
    }

    public enum EGAME_ROOM_PRIZERULE
    {
        EGAME_ROOM_PRIZE_RULE_DEFAULT = 1,
        EGAME_ROOM_PRIZE_RULE_ALLIN = 2,
        EGAME_ROOM_PRIZE_RULE_TOURNAMENT = 3,
        EGAME_ROOM_PRIZE_RULE_RACE = 4,
        EGAME_ROOM_PRIZE_RULE_ALL = 5,
    }

    /// <summary>
    /// An unset value means no time limit, since 0 has a member here, unlike in
    /// EGAME_ROOM_PRIZERULE.
    /// </summary>
    public enum EGAME_ROOM_TIMERULE
    {
        EGAME_ROOM_NO_TIME = 0,
        EGAME_ROOM_SINGLE_TIME = 1,
        EGAME_ROOM_GROUP_TIME = 2,
    }

    /// <summary>
    /// Agrees with ERANKPRIZE_TYPE on gold and cash only; 3 is a slot here and a spin there.
    /// </summary>
    public enum ELVL_LVLUP_REWARD_TYPE
    {
        ELVL_LVLUP_REWARD_TYPE_GOLD = 1,
        ELVL_LVLUP_REWARD_TYPE_CASH = 2,
        ELVL_LVLUP_REWARD_TYPE_SLOT = 3,
        ELVL_LVLUP_REWARD_TYPE_LOTTERY = 4,
        ELVL_LVLUP_REWARD_TYPE_CUE = 5,
    }

    public enum ERANKPRIZE_TYPE
    {
        ERANKPRIZE_PRIZE_TYPE_GOLD = 1,
        ERANKPRIZE_PRIZE_TYPE_CASH = 2,
        ERANKPRIZE_PRIZE_TYPE_SPIN = 3,
    }

    public enum LEAGUE_TYPE
    {
        ERANKPRIZE_RANK_TYPE_GRADE = 1,
        ERANKPRIZE_RANK_TYPE_FRIEND = 2,
        ERANKPRIZE_RANK_TYPE_LOCAL = 3,
        ERANKPRIZE_RANK_TYPE_KAKAO = 4,
    }

    /// <summary>
    /// 1 to 6 run parallel to EGAME_ROOM_RULE1, but this enum ends at 8, so not every room rule has
    /// a club value.
    /// </summary>
    public enum ClubLeague_Rule1
    {
        Standard_8Ball = 1,
        Call_8Ball = 2,
        AllBallsCall_8Ball = 3,
        NoCushion_4Ball = 4,
        YesCushion_4Ball = 5,
        Standard_3Cushion = 6,
        Jukbang_3Cushion = 7,
        Garak_3Cushion = 8,
    }

    /// <summary>
    /// Uses the same 0 and 1 as EGAME_ROOM_RULE2, so an unset rule means no guide line.
    /// </summary>
    public enum ClubLeague_Rule2
    {
        No_GuideLine = 0,
        Yes_GuildLine = 1,
    }
}
