// Dormant until menus are put together from ready-made pictures; so far they draw their own buttons, tabs and titles.
namespace Felthaven.Game.Dormant;

/// <summary>Names of pictures, animations and buttons for menus.</summary>
public static class MenuParts
{
    // Buttons and tabs
    public const string GreyButton = "btn_common_gray";
    public const string GreenButton = "btn_common_green";
    public const string OrangeButton = "btn_common_orange";
    public const string YellowButton = "btn_common_yellow";
    public const string BlueButton = "btn_common_blue";
    /// <summary>
    /// These two follow the colours above, so another picture for the blue or grey button also
    /// changes how a coin purchase looks.
    /// </summary>
    public const string CoinPurchaseOn = BlueButton;
    public const string CoinPurchaseOff = GreyButton;
    public const string BlueTabButton = "popup_subtitle_on";
    public const string GreyTabButton = "popup_subtitle_off";
    public const string BottomTabActive = "bottomtab_active";
    public const string BottomTabInactive = "bottomtab_inactive";

    // Titles and signs
    public const string _3CushionTextSprite = "3cushion_text";
    /// <summary>
    /// The underscore is needed because a C# name can't begin with a digit.
    /// </summary>
    public const string _4BallTextSprite = "4ball_text";
    public const string _8BallTextSprite = "8ball_text";
    public const string _9BallTextSprite = "9ball_text";
    /// <summary>
    /// Indicators exist here only for 3-cushion and 4-ball, while the text sprites above also cover
    /// 8-ball and 9-ball. Code that picks an indicator by game has to handle the other two itself.
    /// </summary>
    public const string _3CushionIndicatorSprite = "3cushion_indicator";
    public const string _4BallIndicatorSprite = "4ball_indicator";
    public const string ScoreSprite = "score";
    public const string PriceSymbol = "UI_won2";
    public const string SlotBoxSprite = "Slots_Box";
    /// <summary>
    /// Only the beginning of a name; the caller has to append the rest.
    /// </summary>
    public const string MedalSpritePrefix = "rank_";
    public const string ArrowDownRed = "arrow_rankdown_red";
    public const string TypeSexySprite = "icon_sexy";
    public const string TypeCuteSprite = "icon_cute";
    public const string TypePureSprite = "icon_pure";

    // Animations
    public const string Ani_EnterMatch = "EnterMatchAnimation";
    public const string Ani_FoundMatch = "FoundMatchAnimation";
    public const string Ani_ExitMatch = "ExitMatchAnimation";
    public const string Ani_AllInMidMatch = "AllInMatchPointAnimation";
    public const string Ani_RotateSphere = "SphereRotationAnimation";

    // Names of the buttons that lead to small games and to practice
    public const string MinigameStartButtonName = "MinigameButton";
    public const string PracticeStartButtonName = "PracticeButton";

    // Where the handle of a switch stands
    public const float SliderOnValue = 0.825f;
    public const float SliderOffValue = 0.175f;

    // Marks that colour a piece of text; the last one ends the colour.
    public const string GoodGreen = "[72FF00FF]";
    public const string BadRed = "[FF0000FF]";
    public const string FinishColor = "[-]";

    // One sprite for each tab, from the first to the last
    public static readonly string[] TopTwoTabInactive =
        ["bottomtab_inactive02_01", "bottomtab_inactive04", "bottomtab_inactive04", "bottomtab_inactive02_02"];
    /// <summary>
    /// Has the same length and order as its inactive counterpart, so one index finds both pictures
    /// of a tab. Index 0 is the left end, 3 the right end, and the two tabs between them share a
    /// picture. The pairs below keep the same rule.
    /// </summary>
    public static readonly string[] TopTwoTabActive =
        ["bottomtab_active02_01", "bottomtab_active04", "bottomtab_active04", "bottomtab_active02_02"];
    /// <summary>
    /// With three tabs there is a single middle picture, so index 2 is already the right end.
    /// </summary>
    public static readonly string[] TopThreeTabInactive = ["bottomtab_inactive02_01", "bottomtab_inactive04", "bottomtab_inactive02_02"];
    public static readonly string[] TopThreeTabActive = ["bottomtab_active02_01", "bottomtab_active04", "bottomtab_active02_02"];
    /// <summary>
    /// This is the same array as TopTwoTabInactive, not a copy, so writing to an element of one
    /// changes the other; readonly only protects the reference. Static fields are initialized in
    /// the order of the text, so this line has to stay below the array it refers to, or it would be
    /// null.
    /// </summary>
    public static readonly string[] TopFourTabInactive = TopTwoTabInactive;
    public static readonly string[] TopFourTabActive = TopTwoTabActive;
    public static readonly string[] FourTabInactive =
        ["toptab_left_inactive", "toptab_middle_inactive", "toptab_middle_inactive", "toptab_right_inactive"];
    public static readonly string[] FourTabActive = ["toptab_left", "toptab_middle", "toptab_middle", "toptab_right"];

    /// <summary>
    /// Takes the keys of two texts, not the texts themselves, and looks up both before joining
    /// them.
    /// </summary>
    public static string GetMenuTitle(string main, string sub) => $"{Texts.Get(main)} - {Texts.Get(sub)}";

    /// <summary>
    /// Grades 1 to 4 are appended to the prefix as they are, so grade 3 gives the prefix followed
    /// by 3. Other grades, such as 0 or 5, go through SpriteNames.Unlisted together with 4.
    /// </summary>
    public static string ItemGradeSprite(int grade) =>
        UIDefine.ItemGradeSpritePrefix + (grade is >= 1 and <= 4 ? grade : SpriteNames.Unlisted(grade, 4));

    /// <summary>Null for a kind without a picture.</summary>
    public static string? RankPrizeTypeSprite(int prize) => prize switch
    {
        1 => UIDefine.MoneySprite,
        2 => UIDefine.Global_CashSprite,
        _ => SpriteNames.Unlisted<string?>(prize, null),
    };

    /// <summary>
    /// These numbers aren't those of GetMoneySpriteName. Only 1 to 3 mean the same in both: here 10
    /// is the guild point, there it is the slot box, and the guild point is 7. Pass a number only
    /// to the method that its table was written for.
    /// </summary>
    public static string SingleMissionMoneySprite(int money) => money switch
    {
        1 => UIDefine.MoneySprite,
        2 => UIDefine.CashSprite,
        3 => UIDefine.CrystalSprite,
        5 => UIDefine.PVPCoinSprite,
        10 => UIDefine.GuildPointSprite,
        _ => SpriteNames.Unlisted(money, UIDefine.MoneySprite),
    };

    /// <summary>
    /// A number without a case goes to SpriteNames.Unlisted along with the ordinary money sprite.
    /// That includes 5, which has a picture only in SingleMissionMoneySprite.
    /// </summary>
    public static string GetMoneySpriteName(int money) => money switch
    {
        1 => UIDefine.MoneySprite,
        2 => UIDefine.CashSprite,
        3 => UIDefine.CrystalSprite,
        7 => UIDefine.GuildPointSprite,
        10 => SlotBoxSprite,
        11 => UIDefine.BronzeCoinSprite,
        12 => UIDefine.SilverCoinSprite,
        13 => UIDefine.RosegoldCoinSprite,
        14 => UIDefine.PlatinumCoinSprite,
        _ => SpriteNames.Unlisted(money, UIDefine.MoneySprite),
    };

    /// <summary>
    /// Casting a number to an enum doesn't check it, so an unknown skill throws nothing and ends in
    /// the last case. Unlike the methods above, this one doesn't pass such a number to
    /// SpriteNames.Unlisted, so a new skill shows the gold picture until it gets a case.
    /// </summary>
    public static string GetSkillIconName(int skill) => (CHAR_SKILL_TYPE)skill switch
    {
        CHAR_SKILL_TYPE.CHAR_SKILL_DIAMOND => "diamond_single",
        CHAR_SKILL_TYPE.CHAR_SKILL_CLUBPOINT => UIDefine.GuildPointSprite,
        CHAR_SKILL_TYPE.CHAR_SKILL_CRYSTAL => UIDefine.CrystalSprite,
        CHAR_SKILL_TYPE.CHAR_SKILL_BRONZE_COIN => UIDefine.BronzeCoinSprite,
        CHAR_SKILL_TYPE.CHAR_SKILL_SILVER_COIN => UIDefine.SilverCoinSprite,
        CHAR_SKILL_TYPE.CHAR_SKILL_ROSEGOLD_COIN => UIDefine.RosegoldCoinSprite,
        CHAR_SKILL_TYPE.CHAR_SKILL_POWER_STAT => "icon_pow",
        CHAR_SKILL_TYPE.CHAR_SKILL_AIM_STAT => "icon_aim",
        CHAR_SKILL_TYPE.CHAR_SKILL_SPIN_STAT => "icon_spin",
        CHAR_SKILL_TYPE.CHAR_SKILL_TIME_STAT => "icon_watch",
        _ => "gold_single",
    };
}
