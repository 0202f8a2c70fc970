namespace Felthaven.Game.News;

/// <summary>A better cue that the player may try for nothing.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/NoticeTrialPopup")]
sealed partial class NoticeTrialPopupController : CueNoticeController
{
    readonly ServerCall<rs_purchase_item> taking;

    public NoticeTrialPopupController()
        : base(Say.TrialCue, Say.TryIt) => taking = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };

    protected override IReadOnlyList<CueData> Cues => Offer is { } offer ? [NoticeNewCuePopupModel.CueOf(offer)] : [];

    static ShopProductsData? Offer => NoticeNewCuePopupModel.Instant.trialCueData;

    protected override (string Sign, string Text)? TermsOf(CueData cue) =>
        ("icon_watch", RemainingTime.Length(Offer!.serverRemainPeriodTime));

    [Hears(nameof(ReferenceManager.OpenNoticeTrialCuePopup))] void Open() => ShowView();

    protected override void GoOn() => Offer?.SendPurchasePacket(taking);

    [Hears]
    void ReceivePurchaseItem(rs_purchase_item message)
    {
        if (IsActive && Offer is { } offer && message.shopIndex == offer.data.index) Present(offer.data);
    }

    /// <summary>If the answer to the purchase was lost with the connection, the list of cues shows that the cue has come.</summary>
    [Hears]
    void OnCues(rs_cue_load message)
    {
        if (IsActive && Offer is { } offer && CueModel.isOwnedFromCueIndex(offer.data.shop_CueIndex)) Present(offer.data);
    }

    void Present(BS_SHOPTABLE row)
    {
        HideView();
        ReferenceManager.ReceivedPostCue(row.shop_CueIndex, row.shop_Param_1);
    }
}
