namespace Felthaven.Core.Rules.Carom;

/// <summary>Comments on a carom shot while it runs. The "needed" ball is the one that the cue ball still has to meet.</summary>
public enum NARRATION
{
    NONE = 0,

    /// <summary>The cue ball is about to meet the needed ball.</summary>
    CAN_COLLIDE = 1,
    CAN_COLLIDE_SLOW = 2,

    /// <summary>The cue ball is close to the needed ball, but hardly rolls any more.</summary>
    SHORT_POWER = 3,
    NEAR_MISS = 4,
    ENOUGH_MISS = 5,

    /// <summary>After three or more cushions the cue ball went between both balls, or past them.</summary>
    BANK3_INTERSECT_NEAR_MISS = 6,
    BANK3_INTERSECT_MISS = 7,
    BANK3_OUTSIDE_MISS = 8,
    FIRSTHITBALL_KISS1 = 9,
    FIRSTHITBALL_KISSN = 10,

    /// <summary>Another ball pushed the needed one out of the way.</summary>
    TARGETKISSEDAWAY = 11,
    TARGETKISSED = 12,
    TRYKISSSHOT = 13,

    /// <summary>How the first ball was met.</summary>
    ULTRA_THIN = 14,
    TOO_THICK = 15,
    TOO_THIN = 16,

    /// <summary>The cue ball met both balls, but too few cushions.</summary>
    NOTSCORED_HIT = 17,
    SCOREDBYTARGETKISS = 18,
    SCOREDBYFIRSTKISS = 19,
    SCOREDGRANDROTATION = 20,
    SCORENARROWLY = 21,
    SCOREDNICE = 22,
    SCOREDKISSSHOT = 23,

    /// <summary>4-ball: what happens between the two cue balls.</summary>
    NEAR_MISS_FOUL = 24,
    ENOUGH_MISS_FOUL = 25,
    CAN_BECOME_FOUL = 26,
    KISS_MAKE_FOUL = 27,
    KISS_SAVE_FOUL = 28,
    FOUL = 29,
    SCREAM_NOPOWER = 30,
    TARGETKISSEDCANFOUL = 31,

    /// <summary>The cue ball can't reach the needed ball any more, but may reach the opponent's.</summary>
    DOT3 = 32,

    /// <summary>4-ball: how the balls lie for the next shooter.</summary>
    FINISH_ME_GOOD = 33,
    FINISH_ME_BAD = 34,
    FINISH_ME_WORST = 35,
    FINISH_RIVAL_GOOD = 36,
    FINISH_RIVAL_BAD = 37,
    FINISH_RIVAL_WORST = 38,
}
