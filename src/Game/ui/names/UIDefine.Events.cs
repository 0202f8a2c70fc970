namespace Felthaven.Game.Ui.Names;

/// <summary>Pages, banners and events are numbered together; each kind begins at its own number.</summary>
public static partial class UIDefine
{
    public const int EventPageBaseID = 1000;
    public const int RedirectEventPageBaseID = 2000;
    public const int ShotClipBannerPageBaseID = 3000;
    public const int SlotChartPageBaseID = 5000;
    public const int EventPageBannerBaseID = 10000;
    public const int RedirectEventPageBannerBaseID = 20000;
    public const int ShotClipBannerPageBannerBaseID = 30000;
    public const int EventAllInBaseID = 100000;
    public const int EventPurchaseBaseID = 1000000;
    public const int DailyDealBaseID = 2000000;
    public const int EventMissionPvPGuideID = 3000000;
    public const int CrossPromotionBaseID = 10000000;
    public const int CrossPromotionExitID = 11000000;
    public const int CrossPromotionRoomID = 12000000;
    public const int CrystalHelpInfoBaseID = 20000000;
    public const int ClubBattleEventBaseID = 30000000;
    public const int CharacterManualBaseID = 40000000;
    public const int GuidePageBaseID = 50000000;
}
