namespace Felthaven.Game.Places;

/// <summary>Hears what the lobby's buttons open, so that all of them show, also those to menus that nobody has built yet.</summary>
sealed partial class AllDoors : Component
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
        // Those that take the home screen's place would lead back to it.
        ReferenceManager.ShowMainLobbyMenu();
        QueueManager.IterateAfterLoginQueue();
    }

    [Hears(nameof(ReferenceManager.OpenBoastMenu))]
    void OpenAbove(bool fromMatchWin) => PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ComingSoon));
}
