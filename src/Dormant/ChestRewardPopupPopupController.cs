// Dormant until there are chests that take time to open; so far all open at once.
namespace Felthaven.Game.Dormant;

/// <summary>The player's chests that take time to open, each in its place.</summary>
[Menu("Places/PopupMenu/ChestRewardPopup")]
sealed partial class ChestRewardPopupPopupController : PopupController
{
    const int Slots = 4, Apart = 228;

    readonly ChestRewardPopupSlot[] chestSlots;

    public ChestRewardPopupPopupController()
    {
        AlphaFadeValue = 0.8f;
        chestSlots =
        [
            .. Enumerable.Range(0, Slots).Select(place =>
                new ChestRewardPopupSlot(InitData) { Name = $"Chest {place}", At = new(Apart * (place - (Slots - 1) / 2f), -30f) }),
        ];
        Window =
        [
            new PopUpPlane(976, 500),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.YourChests, At = new(0f, 196f) },
            .. chestSlots,
            new IconButton("icon_close") { Name = "Close", At = new(484f, 246f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        for (int i = 0; i < Slots; i++) chestSlots[i].Show(ChestExRewardPopupModel.Instant.GetChestExDataFromIndex(i));
    }

    [Hears(nameof(ReferenceManager.OpenChestRewardPopup))] void Open() => ShowView();
}
