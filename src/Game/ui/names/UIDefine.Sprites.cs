namespace Felthaven.Game.Ui.Names;

/// <summary>Names of sprites.</summary>
public static partial class UIDefine
{
    // Currencies
    public const string MoneySprite = "gold";
    public const string CashSprite = "rubi";
    public const string Global_CashSprite = "diamond";
    public const string PVPCoinSprite = "VSCoin";
    public const string CrystalSprite = "crystal";
    public const string GuildPointSprite = "clubpoint";
    public const string SlotBoxSprite = "Slots_Box";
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
    public const string MedalSpritePrefix = "rank_";
    public const string GradeSpritePrefix = "level_";
    public const string ClubEmblemPrefix = "clubmark_";
    public const string TrophySpritePrefix = "trophy_";
    public const string CueRarenessBGPrefix = "cue_RarenessBG_";
    public const string UpgradeGradeSpritePrefix = "upgrade_grade_";
    public const string CueGradeSpritePrefix = "cue_grade_";
    public const string CueGradeTextSpritePrefix = "cue_grade_text_";
    public const string ItemGradeSpritePrefix = "partupgrade_";
    public const string CashShopSpritePrefix = "Cash_";
    public const string ClubLeagueFailSpritePrefix = "battleresult_top";
    public const string ClubLeagueNextLeagueSpritePrefix = "nextbattle_Top";

    // Buttons and tabs
    public const string GreyButton = "btn_common_gray";
    public const string GreenButton = "btn_common_green";
    public const string OrangeButton = "btn_common_orange";
    public const string YellowButton = "btn_common_yellow";
    public const string BlueButton = "btn_common_blue";
    public const string CoinPurchaseOn = "btn_common_blue";
    public const string CoinPurchaseOff = "btn_common_gray";
    public const string BlueTabButton = "popup_subtitle_on";
    public const string GreyTabButton = "popup_subtitle_off";
    public const string BottomTabActive = "bottomtab_active";
    public const string BottomTabInactive = "bottomtab_inactive";
    public const string CueGradeOn = "cue_grade_on";
    public const string CueGradeOff = "cue_grade_off";

    // Rankings
    public const string RankKakao = "icon_kakao";
    public const string RankFriend = "icon_friend";
    public const string RankArea = "icon_zone";
    public const string ArrowUp = "arrow_rankup";
    public const string ArrowDown = "arrow_rankdown";
    public const string ArrowDownRed = "arrow_rankdown_red";

    // Game modes
    public const string _3CushionTextSprite = "3cushion_text";
    public const string _4BallTextSprite = "4ball_text";
    public const string _8BallTextSprite = "8ball_text";
    public const string _9BallTextSprite = "9ball_text";
    public const string _3CushionIndicatorSprite = "3cushion_indicator";
    public const string _4BallIndicatorSprite = "4ball_indicator";
    public const string ScoreSprite = "score";
    public const string CallSprite = "table_select_hole";

    // Cue specialities
    public const string AimSpecialitySprite = "special_aim";
    public const string SpinSpecialitySprite = "special_spin";
    public const string PowerSpecialitySprite = "special_power";
    public const string TimeSpecialitySprite = "special_time";

    // Character types
    public const string TypeSexySprite = "icon_sexy";
    public const string TypeCuteSprite = "icon_cute";
    public const string TypePureSprite = "icon_pure";
    public const string TypeSpadeSprite = "Symbol_spade";
    public const string TypeDiamondSprite = "Symbol_diamonds";
    public const string TypeCloverSprite = "Symbol_clover";
    public const string TypeHeartSprite = "Symbol_heart";

    // One sprite for each tab, from the first to the last
    public static readonly string[] TopTwoTabInactive =
        ["bottomtab_inactive02_01", "bottomtab_inactive04", "bottomtab_inactive04", "bottomtab_inactive02_02"];
    public static readonly string[] TopTwoTabActive =
        ["bottomtab_active02_01", "bottomtab_active04", "bottomtab_active04", "bottomtab_active02_02"];
    public static readonly string[] TopThreeTabInactive = ["bottomtab_inactive02_01", "bottomtab_inactive04", "bottomtab_inactive02_02"];
    public static readonly string[] TopThreeTabActive = ["bottomtab_active02_01", "bottomtab_active04", "bottomtab_active02_02"];
    public static readonly string[] TopFourTabInactive = TopTwoTabInactive;
    public static readonly string[] TopFourTabActive = TopTwoTabActive;
    public static readonly string[] FourTabInactive =
        ["toptab_left_inactive", "toptab_middle_inactive", "toptab_middle_inactive", "toptab_right_inactive"];
    public static readonly string[] FourTabActive = ["toptab_left", "toptab_middle", "toptab_middle", "toptab_right"];
}
