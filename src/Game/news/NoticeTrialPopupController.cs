namespace Felthaven.Game.News;

/// <summary>A better cue that the player may try for nothing.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/NoticeTrialPopup")]
sealed partial class NoticeTrialPopupController : CueNoticeController
{
    public NoticeTrialPopupController() : base("52000030", "70200001") { }

    protected override IReadOnlyList<CueData> Cues => Offer is { } offer ? [NoticeNewCuePopupModel.CueOf(offer)] : [];

    static ShopProductsData? Offer => NoticeNewCuePopupModel.Instant.trialCueData;

    [Hears(nameof(ReferenceManager.OpenNoticeTrialCuePopup))] void Open() => ShowView();

    protected override void GoOn() => Offer?.SendPurchasePacket();

    [Hears]
    void ReceivePurchaseItem(rs_purchase_item message)
    {
        if (!IsActive || Offer is not { } offer || message.shopIndex != offer.data.index) return;
        PopupManager.Instant.HideLoadingScreen();
        HideView();
        ReferenceManager.ReceivedPostCue(offer.data.shop_CueIndex, offer.data.shop_Param_1);
    }
}
