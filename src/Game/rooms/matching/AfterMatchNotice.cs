namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// A button after a match for something new: cues in the shop, coins for the slot machine, or a free cue. Only the first that is due is
/// shown.
/// </summary>
sealed partial class AfterMatchNotice : Component
{
    readonly MenuButton button = new("", ButtonKind.OnChalk) { Name = "Notice" };
    readonly Action<Action> leaveFor;

    /// <param name="leaveFor">Closes this screen and opens another one.</param>
    public AfterMatchNotice(Action<Action> leaveFor)
    {
        this.leaveFor = leaveFor;
        On = false;
        Children = [button];
    }

    /// <summary>Shows the first notice that is due and has a menu to open.</summary>
    public void Look()
    {
        (string Text, string Icon, Action Open, Func<bool> IsDue)[] all =
        [
            (Say.NewInTheShop, "cue", ReferenceManager.ShowNoticeNewCuePopup, NoticeNewCuePopupModel.CheckNoticeNewCue),
            (
                Say.SlotMachine,
                UIDefine.GetSlotCoinIconName(SlotUtils.CheckSlot10SpinCoinRemain_Type()),
                ReferenceManager.ShowSlotMachineMenu, SlotUtils.CheckSlot10SpinCoinRemain),
            (Say.TrialCue, "cue", ReferenceManager.ShowNoticeTrialCuePopup, NoticeNewCuePopupModel.CheckNoticeTrialCue),
        ];
        int first = Array.FindIndex(all, static notice => ReferenceManager.IsHeard(notice.Open) && notice.IsDue());
        On = first >= 0;
        if (!On) return;
        (string text, string icon, Action open, _) = all[first];
        (button.Icon, button.Text) = (icon, Texts.Get(text));
        button.Clicked = open == ReferenceManager.ShowSlotMachineMenu ? AskForSlots : open;
        button.At = new Vector2(-button.Width / 2f, 0f);
    }

    protected override void OnCreated() => Listen();

    protected override void OnDestroyed() => StopListening();

    /// <summary>Checks again when the shop's offers have changed: the player may have taken the one that is shown.</summary>
    [Hears(nameof(ReferenceManager.SalesItemData))]
    void LookAgain()
    {
        if (On) Look();
    }

    void AskForSlots() => PopupManager.Instant.AddMsgBoxOkCancel(
        () => leaveFor(ReferenceManager.ShowSlotMachineMenu),
        null, Texts.Get(Say.YouHaveCoinsForTheSlot), Texts.Get(Say.Yes), Texts.Get(Say.NoThanks),
        playEndAnimation: true, instantCallback: true);
}
