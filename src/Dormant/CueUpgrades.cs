// Dormant until players can raise the level of their cues; so far each cue keeps the grade with which it comes.
namespace Felthaven.Game.Dormant;

/// <summary>Limits, pictures and sounds for the upgrade of a cue.</summary>
public static class CueUpgrades
{
    public const int CueMaxLvl = 60;
    public const int CueLvlUpMatCount = 3;
    public const float CueMaxStatMultiply = 0.0025f;
    public const int CueEffectShowTime = 5;

    public const string UpgradeGradeSpritePrefix = "upgrade_grade_";
    public const string CueGradeSpritePrefix = "cue_grade_";
    public const string CueGradeTextSpritePrefix = "cue_grade_text_";
    public const string CueRarenessBGPrefix = "cue_RarenessBG_";

    public const string SFX_CueLvlUp = "POOL_CUE_GAUGE_LEVELUP";
    public const string SFX_CueLvlUpEnd = "POOL_CUE_LEVELUP_END";
    public const string SFX_CuePartLvlUp = "POOL_ABILITY_UPGRADE";
    public const string SFX_CuePartLvlUpEnd = "POOL_ABILITY_UPGRADE_END";

    /// <summary>The materials that the cue spin pays.</summary>
    public static readonly int[] CueSpinMaterialIndex = [2006, 2007, 2008];

    public static string TemporaryCueUpgradeBan => Texts.Get(Say.TrialCuesCantBeUpgraded);
}
