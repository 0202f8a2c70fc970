/*
 * Pops up when OpenNoticeNewCuePopup is raised and lets the base class lay out up to two new cues
 * with their shop prices. Its button hands over to the shop through shared static fields and
 * BackButtonManager, after asking first if a 1v1 rematch is still on offer. The cue list isn't
 * kept here but read from the model at each use.
 */
using Felthaven.Game.Shop.Menus;
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Game.Ui.Names.UIDefine;

namespace Felthaven.Game.News;

/// <summary>Shows the cues that the player's new level has opened.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/NoticeNewCuePopup")]
sealed partial class NoticeNewCuePopupController : CueNoticeController
{
    public NoticeNewCuePopupController() : base(Say.NewInTheShop, Say.Shop) { }

    /// <summary>
    /// GoToShop reads this again after MarkSeen, so the model must still return the cues then, or
    /// the shop opens without a rareness.
    /// </summary>
    protected override IReadOnlyList<CueData> Cues => NoticeNewCuePopupModel.GetNewCueListData();

    [Hears(nameof(ReferenceManager.OpenNoticeNewCuePopup))]
    void Open()
    {
        ShowView();
        NoticeNewCuePopupModel.MarkSeen();
    }

    protected override void GoOn()
    {
        if (UIControllerManager.Find<Matching1v1Controller>() is { OffersReplay: true })
            PopupManager.Instant.AddMsgBoxOkCancel(
                GoToShop, null, Texts.Get(Say.YourOpponentWontWait), Texts.Get(Say.Shop), Wording.CANCEL);
        else GoToShop();
    }

    /// <summary>The cue's price, which may be among the normal products or those for crystals.</summary>
    protected override (string Sign, string Text)? TermsOf(CueData cue) =>
        new[] { ESHOP_SHOP_GROUP.NORMAL, ESHOP_SHOP_GROUP.CRYSTAL }.SelectMany(ShopProducts.Instant.GetDataList)
            .FirstOrDefault(product => IsFor(cue, product.data)) is { } offer
            ? (SpriteNames.ShopPaymentTypeSprite(offer.data), ProductCard.PriceOf(offer))
            : null;

    /// <summary>
    /// Index and grade must both match, or another grade's price would show. Rows that cost 0 are
    /// passed over; without another match the card gets no price.
    /// </summary>
    static bool IsFor(CueData cue, BS_SHOPTABLE row) =>
        row is { shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentCost: > 0 } && row.shop_CueIndex == cue.Index && row.shop_Param_1 == cue.Grade;

    /// <summary>Closes the match's result, which then opens the shop at the rareness of the first new cue.</summary>
    void GoToShop()
    {
        (isShopDetailFlow, ShopDetailFlow) = (true, ShopDetailFlowType.Shop_Cue);
        if (Cues is [{ } first, ..]) (isShopDetailRareness, ShopDetailRareness) = (true, (ShopDetailRarenessType)first.Rareness);
        // Has to be set before the menus below close, since their closing leads to the shop.
        BackButtonManager.Instant.PreviousMenu = UIControllerManager.Find<ShopMenuController>();
        BackButtonManager.Instant.isDirectMoveMenu = true;
        HideView();
        ReferenceManager.HideMaching1v1();
    }
}
