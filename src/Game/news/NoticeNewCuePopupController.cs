using Felthaven.Game.Shop.Menus;
using static Felthaven.Game.Ui.Names.UIDefine;

namespace Felthaven.Game.News;

/// <summary>Cues that the player's new level has opened.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/NoticeNewCuePopup")]
sealed partial class NoticeNewCuePopupController : CueNoticeController
{
    public NoticeNewCuePopupController() : base(Say.NewInTheShop, Say.Shop) { }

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
            PopupManager.Instant.AddMsgBoxOkCancel(GoToShop, null, Texts.Get(Say.YourOpponentWontWait), Texts.Get(Say.Shop), Wording.CANCEL);
        else GoToShop();
    }

    /// <summary>There their rareness is chosen. The match's result closes first, and opens it.</summary>
    void GoToShop()
    {
        (isShopDetailFlow, ShopDetailFlow) = (true, ShopDetailFlowType.Shop_Cue);
        if (Cues is [{ } first, ..]) (isShopDetailRareness, ShopDetailRareness) = (true, (ShopDetailRarenessType)first.Rareness);
        BackButtonManager.Instant.PreviousMenu = UIControllerManager.Find<ShopMenuController>();
        BackButtonManager.Instant.isDirectMoveMenu = true;
        HideView();
        ReferenceManager.HideMaching1v1();
    }
}
