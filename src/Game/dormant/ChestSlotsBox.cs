// Dormant until chests open with time. Then it is one of the LobbyAlerts.
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Dormant;

/// <summary>The way to the chests that open with time. It shows only while the player has some, and tells when the next one opens, if he can do nothing before.</summary>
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
