/*
 * Collects the texts by which menus ask for sprites. Names of currencies are chosen by type in the
 * methods of this class that turn money, slot coins and mailed goods into sprites, while
 * SpriteNames appends a number to some of the prefixes. The compiler can't check that a sprite
 * with such a name exists, so a text must change together with the sprite.
 */
namespace Felthaven.Game.Ui.Names;

/// <summary>Names of sprites.</summary>
public static partial class UIDefine
{
    static Texture? white;

    // Currencies
    public const string MoneySprite = "gold";
    /// <summary>
    /// GetSlotCoinIconName returns this for the diamond coin, whereas cash in a mail gets
    /// Global_CashSprite. The two are different sprites and can't replace each other.
    /// </summary>
    public const string CashSprite = "rubi";
    public const string Global_CashSprite = "diamond";
    public const string PVPCoinSprite = "VSCoin";
    public const string CrystalSprite = "crystal";
    public const string GuildPointSprite = "clubpoint";
    /// <summary>
    /// Also what GetSlotCoinIconName falls back to for a coin that it doesn't list.
    /// </summary>
    public const string BronzeCoinSprite = "coin_bronze";
    public const string SilverCoinSprite = "coin_silver";
    public const string RosegoldCoinSprite = "coin_rosegold";
    public const string PlatinumCoinSprite = "coin_platinum";

    // Items
    public const string CueSprite = "cue";
    public const string Post_CuePieceSprite = "cue_piece";
    public const string CharacterSprite = "icon_char";
    public const string GachaCueSprite = "gachacoupon_cue";
    public const string GachaCharacterSprite = "gachacoupon_char";

    // Bonus and reward effects
    public const string NewMultiCashSprite = "fx_exp_bonus_diamonds";
    public const string NewMultiMoneySprite = "fx_exp_bonus_gold";
    public const string NewMultiCrystalSprite = "fx_exp_bonus_crystal";
    public const string Global_CashObtainPopupSprite = "fx_slot_diamonds";
    public const string Global_GoldObtainPopupSprite = "fx_slot_coins";
    public const string Global_CrystalObtainPopupSprite = "fx_slot_crystal";
    public const string Global_BronzeCoinObtainPopupSprite = "fx_slot_chip_bronze";
    public const string Global_SilverCoinObtainPopupSprite = "fx_slot_chip_silver";
    public const string Global_RoseGoldCoinObtainPopupSprite = "fx_slot_chip_rosegold";
    public const string Global_PlatinumCoinObtainPopupSprite = "fx_slot_chip_platinum";

    // Prefixes (a number follows)
    public const string GradeSpritePrefix = "level_";
    /// <summary>
    /// ClubEmblemSprite appends the emblem's number less 1000, so the default emblem 1001 becomes
    /// clubmark_1. Numbers below 1000 get that one too.
    /// </summary>
    public const string ClubEmblemPrefix = "clubmark_";
    public const string TrophySpritePrefix = "trophy_";
    /// <summary>
    /// The number that follows is the frame's, not the cue's grade: ItemGradeSpriteForCues turns
    /// grade 5 into partupgrade_3 and grade 6 into partupgrade_4.
    /// </summary>
    public const string ItemGradeSpritePrefix = "partupgrade_";
    public const string CashShopSpritePrefix = "Cash_";

    // Grades and rankings
    public const string CueGradeOn = "cue_grade_on";
    public const string CueGradeOff = "cue_grade_off";
    public const string RankKakao = "icon_kakao";
    public const string RankFriend = "icon_friend";
    public const string RankArea = "icon_zone";
    public const string ArrowUp = "arrow_rankup";
    public const string ArrowDown = "arrow_rankdown";

    /// <summary>Marks the pocket that the player has called.</summary>
    public const string CallSprite = "table_select_hole";

    // Cue specialities
    public const string AimSpecialitySprite = "special_aim";
    public const string SpinSpecialitySprite = "special_spin";
    public const string PowerSpecialitySprite = "special_power";
    public const string TimeSpecialitySprite = "special_time";

    // Character types
    public const string TypeSpadeSprite = "Symbol_spade";
    public const string TypeDiamondSprite = "Symbol_diamonds";
    public const string TypeCloverSprite = "Symbol_clover";
    public const string TypeHeartSprite = "Symbol_heart";

    /// <summary>Shown until a picture has loaded. Menus recognise it by reference, so there must be only one.</summary>
    public static Texture WhiteTexture => white ??= new Texture(1, 1, Colour.White);
}
