/*
 * Holds the numbers behind a shot: speeds, spins, aiming points and the cues that special shots
 * need. Minimum and maximum are the ends of ranges; the GetAbility methods go from one to the
 * other as the stats of cue and character rise from 0 to MaxStat. Both players' games compute the
 * shot themselves, so they must hold the same values or their results drift apart.
 */
namespace Felthaven.Core.Data.Parameters;

public sealed partial class PAM
{
    /// <summary>
    /// For 8-ball shots other than the break. With stats of 100 out of 400, GetAbilityPower gives 7
    /// + 5 * 0.25 = 8.25.
    /// </summary>
    [Key("QUEUEBALL_MINSPEED")] public float B8_QBMinSpeed { get; private set; } = 7;
    [Key("QUEUEBALL_MAXSPEED")] public float B8_QBMaxSpeed { get; private set; } = 12;
    /// <summary>
    /// For the break in 8-ball alone; stats of 200 give 9 + 4 * 0.5 = 11.
    /// </summary>
    [Key("BREAKSHOT_MINSPEED")] public float B8_BSMinSpeed { get; private set; } = 9;
    [Key("BREAKSHOT_MAXSPEED")] public float B8_BSMaxSpeed { get; private set; } = 13;
    [Key("BREAKSHOT_MINSPEED_DELTA")] public float B8_BSMinSpeedDelta { get; private set; } = 0.3f;
    [Key("BREAKSHOT_MAXSPEED_DELTA")] public float B8_BSMaxSpeedDelta { get; private set; } = 0.3f;
    /// <summary>
    /// Despite the name, GetAbilityPower uses this pair for every mode but 8-ball, breaks included,
    /// so a change for carom also changes 9-ball.
    /// </summary>
    [Key("CUSHION3_QUEUEBALL_MINSPEED")] public float C3_QBMinSpeed { get; private set; } = 7;
    [Key("CUSHION3_QUEUEBALL_MAXSPEED")] public float C3_QBMaxSpeed { get; private set; } = 12;
    /// <summary>
    /// GetAbilitySpinX knows no game mode and takes this pair whatever is played; stats of 200 give
    /// 0.06.
    /// </summary>
    [Key("BALL8_QUEUE_MINSPIN_X")] public float B8_MinSpinX { get; private set; } = 0.02f;
    [Key("BALL8_QUEUE_MAXSPIN_X")] public float B8_MaxSpinX { get; private set; } = 0.1f;
    [Key("BALL8_QUEUE_MINSPIN_Y")] public float B8_MinSpinY { get; private set; } = 0.02f;
    [Key("BALL8_QUEUE_MAXSPIN_Y")] public float B8_MaxSpinY { get; private set; } = 0.1f;
    [Key("CUSHION3_QUEUE_MINSPIN_X")] public float C3_MinSpinX { get; private set; } = 0.02f;
    [Key("CUSHION3_QUEUE_MINSPIN_Y")] public float C3_MinSpinY { get; private set; } = 0.02f;
    [Key("CUSHION3_QUEUE_MAXSPIN_X")] public float C3_MaxSpinX { get; private set; } = 0.1f;
    [Key("CUSHION3_QUEUE_MAXSPIN_Y")] public float C3_MaxSpinY { get; private set; } = 0.1f;
    /// <summary>
    /// GetAbilityCushion3Aim cuts off fractions: stats of 100 give 1 + (int)4.75 = 5 points.
    /// </summary>
    [Key("CUSHION3_AIM_MIN")] public int C3_MinAim { get; private set; } = 1;
    /// <summary>
    /// Because of that cut the full 20 come only with stats of 400; 399 still give 19.
    /// </summary>
    [Key("CUSHION3_AIM_MAX")] public int C3_MaxAim { get; private set; } = 20;
    [Key("CUSHION3_AIM_CIRCLE_MAX_DIST")] public float C3_MaxDistAimCircle { get; private set; } = 0.04f;
    [Key("CUE_SENSITIVITY")] public float CueSensitivity { get; private set; } = 1;
    [Key("FINE_CONTROL_ACCEL_VALUE")] public float FineControlAccelValue { get; private set; } = 0.2f;
    [Key("NET_CUEMOVE_SYNC_TIME")] public float NetCueMoveSyncTime { get; private set; } = 0.3f;
    [Key("MASSE_MIN_ANGLE", HasNoEffect = true)] public float MasseMinAngle { get; private set; } = -45;
    [Key("MASSE_MAX_ANGLE", HasNoEffect = true)] public float MasseMaxAngle { get; private set; } = -5;
    [Key("MASSE_SPIN_WEIGHT")] public float MasseSpinWeight { get; private set; } = 2;
    [Key("UI_SPIN_INPUT_ALPHA")] public float UISpinInputAlpha { get; private set; } = 1;
    [Key("CUE_AIM_KISSSHOW", HasNoEffect = true)] public bool isCueAimKissShow { get; private set; }
    /// <summary>
    /// Needs a cue of at least this rareness and this level; GetCueOptionSet picks it for
    /// CueCutShot.
    /// </summary>
    [Key("CUE_OPTION_CUTSHOT")] public CueNeed CutShotNeeds { get; private set; } = new(PAMCueRareness.CueHigh, 50);
    [Key("CUE_OPTION_KISSSHOW", HasNoEffect = true)] public CueNeed KissShowNeeds { get; private set; } = new(PAMCueRareness.CueRare, 40);
    [Key("CUE_OPTION_MASSE")] public CueNeed MasseNeeds { get; private set; } = new(PAMCueRareness.CueRare, 50);
    /// <summary>
    /// Also what GetCueOptionSet returns for CueOptionEnd and unknown numbers, as it is the default
    /// case.
    /// </summary>
    [Key("CUE_OPTION_AIM_EXTRA")] public CueNeed ExtraAimNeeds { get; private set; } = new(PAMCueRareness.CueLegend, 1);

    /// <summary>
    /// Has no Key, so the text can't change it. As the aimRate of GetAbilityAimRate it gives a
    /// factor from 1 without stats to 3 at MaxStat.
    /// </summary>
    public static float AimRate => 2;

    /// <summary>The cue that unlocks this kind of shot or aiming aid.</summary>
    public CueNeed GetCueOptionSet(CueOption option) => option switch
    {
        CueOption.CueCutShot => CutShotNeeds,
        CueOption.CueKissShow => KissShowNeeds,
        CueOption.CueMasse => MasseNeeds,
        _ => ExtraAimNeeds,
    };
}
