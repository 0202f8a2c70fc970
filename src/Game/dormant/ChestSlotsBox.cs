// Dormant until chests open with time. Then it is one of the LobbyAlerts.
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Dormant;

/// <summary>The way to the chests that open with time. It shows only while the player has some, and is marked where he can do something.</summary>
sealed class ChestSlotsBox : Component
{
    readonly IconAlert box = new("chapter_freebox1_01", ReferenceManager.ShowChestRewardPopup);

    public ChestSlotsBox() => Children = [box];

    protected override void OnFrame()
    {
        ChestExData? foremost = ChestExRewardPopupModel.Instant.Foremost;
        box.On = foremost != null;
        box.Dot.Text = foremost is { chestState: ChestExState.UnlockTime } ? "" : "!";
    }
}
