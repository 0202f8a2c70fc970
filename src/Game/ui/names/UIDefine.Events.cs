namespace Felthaven.Game.Ui.Names;

/// <summary>Pages, banners and events are numbered together; each kind begins at its own number.</summary>
public static partial class UIDefine
{
    public const int EventPageBaseID = 1000;
    public const int RedirectEventPageBaseID = 2000;
    public const int EventPageBannerBaseID = 10000;
    public const int EventPurchaseBaseID = 1000000;
    public const int DailyDealBaseID = 2000000;
    public const int CrossPromotionBaseID = 10000000;
    public const int CrossPromotionExitID = 11000000;
    public const int CrossPromotionRoomID = 12000000;
    public const int GuidePageBaseID = 50000000;
}
