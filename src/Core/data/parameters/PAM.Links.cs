/*
 * Keeps the switches and addresses for promotion, help pictures and sharing, as part of PAM. Each
 * property with a Key starts from the value here until the parameter text sets another, and the
 * private setters keep other classes from changing them. Many of the picture addresses are marked
 * HasNoEffect, so check that mark before looking for the place that shows one. The tags for
 * uploaded shots are static and have no Key: the text can't change them, and all instances share
 * one list.
 */
namespace Felthaven.Core.Data.Parameters;

public sealed partial class PAM
{
    /// <summary>
    /// The only switch of this group that starts as true; the text has to turn it off.
    /// </summary>
    [Key("ENABLE_ADWARE")] public bool isEnableAdWare { get; private set; } = true;
    /// <summary>
    /// The key ends in _NEW while the property doesn't, so search the data by the key.
    /// </summary>
    [Key("ENABLE_LINKFRIEND_NEW")] public bool isEnableLinkFriend { get; private set; }
    [Key("MOVIE_FACEBOOK_SERVICE")] public bool isShotMovieFacebookService { get; private set; }
    [Key("PROMOTION_ENABLE_AND")] public bool isEnablePromotion { get; private set; }
    /// <summary>
    /// Goes with isEnablePromotion, which is a separate key and starts as false: setting the link
    /// alone leaves that switch off.
    /// </summary>
    [Key("PROMOTION_STORE_LINK_AND")] public string PromotionStoreLink { get; private set; } = "";
    [Key("PROMOTION_IMAGE_URL")] public string PromotionImageURL { get; private set; } = "";
    [Key("MAKERS_PAGE_URL")] public string MakersPageURL { get; private set; } = "";
    [Key("CRYSTAL_HELP_URL", HasNoEffect = true)] public string CrystalHelpURL { get; private set; } = "";
    [Key("CLUB_GACHA_IMAGE1_URL", HasNoEffect = true)] public string ClubGachaImage1URL { get; private set; } = "";
    [Key("CLUB_GACHA_IMAGE2_URL", HasNoEffect = true)] public string ClubGachaImage2URL { get; private set; } = "";
    [Key("CLUB_BUFF_IMAGE_URL", HasNoEffect = true)] public string ClubBuffImageURL { get; private set; } = "";
    [Key("CHAR_GACHA_IMAGE1_URL", HasNoEffect = true)] public string CharGachaImage1URL { get; private set; } = "";
    [Key("CHAR_GACHA_IMAGE2_URL", HasNoEffect = true)] public string CharGachaImage2URL { get; private set; } = "";
    [Key("GLOBAL_GUIDE_IMAGE_URL")] public string GlobalGuideImageURL { get; private set; } = "";
    /// <summary>
    /// GLOBAL stands twice in this key and the next, unlike in the property names; shortening it
    /// would cut the tie to the data.
    /// </summary>
    [Key("GLOBAL_GLOBAL_CLUB_BATTLE_IMAGE1_URL")] public string GlobalClubBattleImage1URL { get; private set; } = "";
    [Key("GLOBAL_GLOBAL_CLUB_BATTLE_IMAGE2_URL")] public string GlobalClubBattleImage2URL { get; private set; } = "";
    [Key("CHAR_CARD_LEVELUP_UI_HELP_IMAGE", HasNoEffect = true)] public string CharCardLevelUpHelpImage { get; private set; } = "";
    [Key("CHAR_CARD_MYCARD_LEVELUP_UI_HELP_IMAGE", HasNoEffect = true)] public string CharMyCardLevelUpHelpImage { get; private set; } = "";
    [Key("SHOP_GACHA_IMAGE1_URL", HasNoEffect = true)] public string ShopGachaImage1URL { get; private set; } = "";
    [Key("SHOP_GACHA_IMAGE2_URL", HasNoEffect = true)] public string ShopGachaImage2URL { get; private set; } = "";
    [Key("GLOBAL_EVENT_IMAGE_URL", HasNoEffect = true)] public string GlobalEventImageURL { get; private set; } = "";
    [Key("GLOBAL_DAILY_DEAL_BANNER_URL", HasNoEffect = true)] public string GlobalDailyDealBannerURL { get; private set; } = "";
    /// <summary>
    /// Key and property differ in more than style here, so only the key tells which line of the
    /// data sets this.
    /// </summary>
    [Key("GLOBAL_MISSION_GUIDE_IMAGE_URL", HasNoEffect = true)] public string EventMissionPvPGuideURL { get; private set; } = "";

    /// <summary>Tags of uploaded shots.</summary>
    public static IReadOnlyList<string> YoutubeHashTag { get; } =
        ["#당구", "#사구", "#삼구", "#4구", "#3구", "#포켓볼", "#8볼", "#9볼", "#당구게임", "#모바일게임", "#카카오게임", "#Felthaven"];
}
