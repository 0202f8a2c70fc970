namespace Felthaven.Game.Ui.Names;

/// <summary>Sounds and animations that several menus play.</summary>
public static partial class UIDefine
{
    public const string SFX_MatchStart = "POOL_MATCH_START";
    public const string SFX_MatchFound = "POOL_MATCH_FOUND";
    public const string SFX_EarnCoin = "HILO_CASHOUT";
    public const string SFX_EarnCue = "POOL_CUE_REWARD";
    public const string SFX_RewardItem = "POOL_REWARD_ITEM_CELL";
    public const string SFX_CueLvlUp = "POOL_CUE_GAUGE_LEVELUP";
    public const string SFX_CueLvlUpEnd = "POOL_CUE_LEVELUP_END";
    public const string SFX_CuePartLvlUp = "POOL_ABILITY_UPGRADE";
    public const string SFX_CuePartLvlUpEnd = "POOL_ABILITY_UPGRADE_END";
    public const string SFX_UserLvlUp = "POOL_USER_LEVELUP";
    public const string Ani_EnterMatch = "EnterMatchAnimation";
    public const string Ani_FoundMatch = "FoundMatchAnimation";
    public const string Ani_ExitMatch = "ExitMatchAnimation";
    public const string Ani_AllInMidMatch = "AllInMatchPointAnimation";
    public const string Ani_RotateSphere = "SphereRotationAnimation";
}
