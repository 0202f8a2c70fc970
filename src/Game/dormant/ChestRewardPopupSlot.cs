// Dormant until chests open with time; those of today open at once.
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Dormant;

/// <summary>The place of one chest, with how far it is.</summary>
sealed class ChestRewardPopupSlot : Component
{
    const int Wide = 212;

    readonly Sprite chest = new() { At = new(0f, 34f) };
    readonly Sprite bolt = new("Lock", 34, 34) { At = new(62f, -14f) };
    /// <summary>
    /// 212 - 24 leaves 188 for the caption, 12 free on either side if it is centred; longer texts
    /// shrink.
    /// </summary>
    readonly Label state = new("", Letters.Label) { Sizing = TextSizing.Shrink, Size = (Wide - 24, 24) };
    readonly Label time = new("", Letters.SmallCard with { EvenDigits = true }) { At = new(0f, -104f) };

    ChestExData? chestExData;
    /// <summary>
    /// The whole second last written to the label, so that the text is set once a second and not in
    /// each frame.
    /// </summary>
    long shown;

    public ChestRewardPopupSlot() => Children = [new InkPlane(Wide, 284), chest, bolt, state, time];

    /// <param name="data">Null for a free place.</param>
    public void Show(ChestExData? data)
    {
        chestExData = data;
        // No time left is ever below 0, so -1 makes the next frame write the time even if the new
        // chest has as many seconds left as the former.
        shown = -1;
        time.Text = "";
        chest.On = data != null;
        bolt.On = data is { chestState: ChestExState.Close };
        chest.Picture = data is { chestState: ChestExState.OpenReady } ? "chapter_freebox1_02" : "chapter_freebox1_01";
        chest.FitInto(140);
        state.At = new(0f, data == null ? 0f : -72f);
        state.Alpha = data == null ? 0.7f : 1f;
        // A free place gives null and takes the first arm. Only Close reaches the last one, where
        // the words depend on the other chests too: if one is being unlocked, this one has to
        // wait.
        state.Text = Texts.Get(data?.chestState switch
        {
            null => Say.FreeChestPlace,
            ChestExState.UnlockTime => Say.ChestOpensIn,
            ChestExState.OpenReady => Say.ChestIsReady,
            _ => ChestExRewardPopupModel.Instant.isExistExData(ChestExState.UnlockTime) ? Say.AfterTheOtherChest : Say.ChestIsLocked,
        });
    }

    protected override void OnFrame()
    {
        // The state is worked out from the clock at each reading: with 0.9 seconds left, TimeLeft
        // is 0, the chest counts as OpenReady and the countdown ends here.
        if (chestExData is not { chestState: ChestExState.UnlockTime } opening) return;
        long left = Math.Max(0, (long)(opening.openTime - Clock.Wall.DateTime).TotalSeconds);
        if (left == shown) return;
        shown = left;
        time.Text = opening.TimeLeft;
    }
}
