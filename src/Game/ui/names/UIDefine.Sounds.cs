/*
 * Keeps the names of shared sounds in one place, so that menus use the constant and a name changes
 * only here.
 */
namespace Felthaven.Game.Ui.Names;

/// <summary>Sounds that several menus play.</summary>
public static partial class UIDefine
{
    public const string SFX_MatchStart = "POOL_MATCH_START";
    public const string SFX_MatchFound = "POOL_MATCH_FOUND";
    public const string SFX_EarnCoin = "HILO_CASHOUT";
    public const string SFX_EarnCue = "POOL_CUE_REWARD";
    public const string SFX_RewardItem = "POOL_REWARD_ITEM_CELL";
    public const string SFX_UserLvlUp = "POOL_USER_LEVELUP";
}
