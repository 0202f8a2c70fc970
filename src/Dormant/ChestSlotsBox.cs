// Dormant until there are chests that take time to open. Then this belongs among the LobbyAlerts.
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Dormant;

/// <summary>
/// The lobby's button for chests that take time to open, hidden while the player has none. If none can be opened or unlocked yet, it shows
/// the time left for the next one.
/// </summary>
sealed class ChestSlotsBox : Component
{
    readonly IconAlert box = new("chapter_freebox1_01", ReferenceManager.ShowChestRewardPopup);

    long shown;

    public ChestSlotsBox() => Children = [box];

    protected override void OnFrame()
    {
        ChestExData? foremost = ChestExRewardPopupModel.Instant.Foremost;
        box.On = foremost != null;
        long left = foremost is { chestState: ChestExState.UnlockTime } ? foremost.TimeLeft : 0;
        if (left == shown) return;
        shown = left;
        box.Dot.Text = left == 0 ? "!" : RemainingTime.ParseRemainingTime(left);
    }
}
