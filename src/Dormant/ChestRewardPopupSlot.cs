// Dormant until there are chests that take time to open; so far all open at once.
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Dormant;

/// <summary>The place of one chest: its state, and a button to unlock or open it.</summary>
sealed class ChestRewardPopupSlot : Component
{
    const int Wide = 212;

    readonly Sprite chest = new() { At = new(0f, 76f) };
    readonly Sprite bolt = new("Lock", 34, 34) { At = new(62f, 28f) };
    readonly Label state = new("", TextStyles.Label) { Sizing = TextSizing.Shrink, Size = (Wide - 24, 24) };
    readonly Label time = new("", TextStyles.SmallCard with { EvenDigits = true }) { At = new(0f, -58f) };
    readonly MenuButton action = new() { Name = "Take on", Width = Wide - 32, At = new(0f, -126f) };
    readonly Action refresh;

    ChestExData? chestExData;
    long shown;

    /// <param name="refresh">Updates all places: a change to one chest also changes what the others say.</param>
    public ChestRewardPopupSlot(Action refresh)
    {
        this.refresh = refresh;
        action.Clicked = TakeOn;
        Children = [new InkPlane(Wide, 344), chest, bolt, state, time, action];
    }

    static ChestExRewardPopupModel Model => ChestExRewardPopupModel.Instant;

    /// <param name="data">Null for a free place.</param>
    public void Show(ChestExData? data)
    {
        chestExData = data;
        shown = -1;
        time.Text = "";
        chest.On = data != null;
        bolt.On = data is { chestState: ChestExState.Close };
        chest.Picture = data is { chestState: ChestExState.OpenReady } ? "chapter_freebox1_02" : "chapter_freebox1_01";
        chest.FitInto(140);
        state.At = new(0f, data == null ? 0f : -26f);
        state.Alpha = data == null ? 0.7f : 1f;
        state.Text = Texts.Get(data?.chestState switch
        {
            null => Say.FreeChestPlace,
            ChestExState.UnlockTime => Say.ChestOpensIn,
            ChestExState.OpenReady => Say.ChestIsReady,
            _ => Model.isExistExData(ChestExState.UnlockTime) ? Say.AnotherChestOpens : Say.ChestIsLocked,
        });
        action.On = data != null && Model.TakeOn != null;
        action.Text = Texts.Get(data is { chestState: ChestExState.Close } ? Say.UnlockChest : Say.OpenChestNow);
        action.Kind = data == Model.Foremost ? ButtonKind.Primary : ButtonKind.Secondary;
    }

    protected override void OnFrame()
    {
        if (chestExData is not { last: ChestExState.UnlockTime } opening || opening.TimeLeft == shown) return;
        bool isOver = shown > 0 && opening.TimeLeft == 0;
        shown = opening.TimeLeft;
        if (isOver) refresh();
        else if (shown > 0) time.Text = RemainingTime.ParseRemainingTime(shown);
    }

    void TakeOn()
    {
        Model.TakeOn!(chestExData!);
        refresh();
    }
}
