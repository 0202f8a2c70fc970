/*
 * Holds the rules and limits that apply during a match: random rolls, skills by mode, turn times,
 * messages and records. The two turn times are the ends of a range from which GetAbilityTurnTime
 * works out a player's seconds. Several event and obstacle settings are marked HasNoEffect and
 * stand among those in use, so look at the mark before changing a number.
 */
namespace Felthaven.Core.Data.Parameters;

public sealed partial class PAM
{
    [Key("BALL4_RANDOM_ROLL")] public bool isBall4RandomRoll { get; private set; }
    [Key("RACE_RANDOM_ROLL")] public bool isRaceRandomRoll { get; private set; }
    [Key("BALL_DIE_VALID_CHECK")] public bool isBallDieValidCheck { get; private set; }
    /// <summary>
    /// A game mode and not a yes or no, whatever the name suggests; it starts as RaceMode, like
    /// FoulGuardGameMode.
    /// </summary>
    [Key("LEGEND_ADD_SCORE_RACE_ONLY")] public SkillGameMode LegendAddScoreRaceOnly { get; private set; } = SkillGameMode.RaceMode;
    [Key("FOUL_GUARD_GAMEMODE")] public SkillGameMode FoulGuardGameMode { get; private set; } = SkillGameMode.RaceMode;
    /// <summary>
    /// Not marked HasNoEffect, unlike isEnableRaceShotBack below, so turning that switch off
    /// doesn't turn this off.
    /// </summary>
    [Key("RACE_SHOT_BACK_COUNT")] public int RaceShotBackCount { get; private set; } = 3;
    [Key("RACE_SHOT_BACK_DIA_COUNT")] public int RaceShotBackDiaCount { get; private set; } = 30;
    [Key("OBSTACLE_BREAK_STRENGTH", HasNoEffect = true)] public float ObstacleBreakStrength { get; private set; } = 5;
    [Key("OBSTACLE_BREAK_POWER_WEIGHT", HasNoEffect = true)] public float ObstacleBreakPowerWeight { get; private set; } = 1;
    [Key("EVENT_MISSION_HAMMER_POWER", HasNoEffect = true)] public float EventMissionHammerPower { get; private set; } = 5;
    /// <summary>
    /// Seconds for a player whose stats add up to 0. GetAbilityTurnTime adds a share of the
    /// distance to Turn_MaxTime: with stats of 200 out of 400 that is 30 + 30 * 0.5 = 45.
    /// </summary>
    [Key("TURN_MIN_TIME")] public float Turn_MinTime { get; private set; } = 30;
    /// <summary>
    /// Reached when the stats of cue and character add up to MaxStat, 400; higher sums give no more
    /// time.
    /// </summary>
    [Key("TURN_MAX_TIME")] public float Turn_MaxTime { get; private set; } = 60;
    [Key("RACE_SHOT_BACK_ENABLE", HasNoEffect = true)] public bool isEnableRaceShotBack { get; private set; } = true;
    [Key("OBSTACLE_BREAK_STEP_VALUE", HasNoEffect = true)] public float ObstacleBreakStepValue { get; private set; } = 10;
    [Key("EVENT_MISSION_ENERGY_CHARGE_COUNT", HasNoEffect = true)] public int EventMissionEnergyChargeCount { get; private set; } = 2;
    [Key("EVENT_MISSION_PURCHASE_TURN", HasNoEffect = true)] public int EventMissionPurchaseTurn { get; private set; } = 3;
    [Key("EVENT_MISSION_LIMIT_ITEM_USE_COUNT", HasNoEffect = true)] public int EventMissionLimitItemUseCount { get; private set; } = 1;
    [Key("MSG_SEND_TURN_COUNT")] public int MsgSendTurnCount { get; private set; } = 3;
    [Key("MSG_SEND_WAIT_TIME")] public float MsgSendWaitTime { get; private set; } = 5;
    [Key("INGAME_HINT_SHOW_LIMIT_COUNT")] public int InGameHintShowLimitCount { get; private set; } = 5;
    [Key("MAX_SHOT_RECORD_COUNT")] public int ShotRecordMaxCount { get; private set; } = 10;
}
