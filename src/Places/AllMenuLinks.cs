namespace Felthaven.Game.Places;

/// <summary>
/// Handles the events that the lobby's buttons raise, so that all buttons show: one whose event nobody handles is hidden.
/// </summary>
sealed partial class AllMenuLinks : Component
{
    protected override void OnCreated() => Listen();

    protected override void OnDestroyed() => StopListening();

    [Hears(nameof(ReferenceManager.OpenShopDetailPopup))]
    [Hears(nameof(ReferenceManager.OpenMyEquipmentMenu))]
    [Hears(nameof(ReferenceManager.OpenMyCharacterMenu))]
    [Hears(nameof(ReferenceManager.OpenClubMenu))]
    [Hears(nameof(ReferenceManager.OpenFriendMenu))]
    [Hears(nameof(ReferenceManager.OpenRankingMenu))]
    [Hears(nameof(ReferenceManager.OpenReceivePostMenu))]
    [Hears(nameof(ReferenceManager.OpenProfileMenu))]
    [Hears(nameof(ReferenceManager.OpenCoinShopPopup))]
    [Hears(nameof(ReferenceManager.OpenCashShopPopup))]
    [Hears(nameof(ReferenceManager.OpenCrystalShopPopup))]
    [Hears(nameof(ReferenceManager.OpenAttendancePopup))]
    [Hears(nameof(ReferenceManager.OpenLevelUpRewardPopup))]
    [Hears(nameof(ReferenceManager.OpenFreeMoneyPopup))]
    [Hears(nameof(ReferenceManager.OpenSlotMachineMenu))]
    [Hears(nameof(ReferenceManager.OpenPvPShopMenu))]
    [Hears(nameof(ReferenceManager.OpenCouponRegisterPopup))]
    void Open()
    {
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ComingSoon));
        // Some buttons close the home screen, and only the menu that follows would open it again.
        ReferenceManager.ShowMainLobbyMenu();
        QueueManager.IterateAfterLoginQueue();
    }

    [Hears(nameof(ReferenceManager.OpenBoastMenu))]
    void OpenAbove(bool fromMatchWin) => PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ComingSoon));
}
