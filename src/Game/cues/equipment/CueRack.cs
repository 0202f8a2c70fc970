namespace Felthaven.Game.Cues.Equipment;

/// <summary>All cues of the player side by side, the one in use first. Each can be used, or looked at in detail.</summary>
sealed partial class CueRack : Component
{
    /// <summary>Up to this many cards leave enough space for a large picture of the cue in use.</summary>
    const int Few = 3;

    readonly Dictionary<long, MyCueCard> cards = [];
    readonly CardRow row;
    readonly int width;
    CueInUse? large;

    public CueRack(int width)
    {
        this.width = width;
        Children = [row = new CardRow(width)];
    }

    /// <summary>Updates and sorts the cards, and scrolls back to the first one.</summary>
    public void Refresh()
    {
        ShowCues();
        row.ToStart();
    }

    protected override void OnCreated() => Listen();

    protected override void OnDestroyed() => StopListening();

    /// <summary>Called after each login: the trial of a cue may have ended while the connection was lost.</summary>
    [Hears]
    void OnCues(rs_cue_load message)
    {
        if (ActiveAndEnabled) ShowCues();
    }

    /// <summary>Called when the player has got another cue.</summary>
    [Hears]
    void OnNew(rs_cue_create message)
    {
        if (ActiveAndEnabled) ShowCues();
    }

    /// <summary>Called when another cue is in use. The cards keep their places, so that none jumps away from under the pointer.</summary>
    [Hears(nameof(ReferenceManager.CueChangeData))]
    void ShowInUse()
    {
        foreach ((long serial, MyCueCard card) in cards)
        {
            if (CueModel.MyCueData.TryGetValue(serial, out CueData? cue)) card.Set(cue);
        }

        ShowLarge();
    }

    /// <summary>Called when the trial of a cue has ended.</summary>
    [Hears]
    void OnGone(rs_cue_destroy message)
    {
        if (!cards.ContainsKey(message.cueSerial)) return;
        Remove(message.cueSerial);
        row.PutInOrder();
        ShowLarge();
        // The other cards have moved up, perhaps to where the player is about to press.
        if (ActiveAndEnabled) Pointer.IgnorePresses();
    }

    void ShowCues()
    {
        foreach (long gone in cards.Keys.Where(static serial => !CueModel.MyCueData.ContainsKey(serial)).ToArray()) Remove(gone);
        foreach ((long serial, CueData cue) in CueModel.MyCueData)
        {
            if (!cards.TryGetValue(serial, out MyCueCard? card)) row.Add(cards[serial] = card = NewCard(serial));
            card.Set(cue);
            card.Name = CueUtils.CueOrderSort(cue);
        }

        row.PutInOrder();
        ShowLarge();
    }

    /// <summary>Shows the cue in use beside the cards, if these leave the space for it.</summary>
    void ShowLarge()
    {
        int free = width - 2 * (int)Space.Edge - cards.Count * CardRow.Step;
        if (large?.Width != free)
        {
            large?.Object.Destroy();
            large = null;
        }

        if (cards.Count is 0 or > Few || CueModel.MyEquippedCueData() is not { } cue) return;
        if (large == null) Children = [large = new CueInUse(free) { At = new((width - free) / 2f - Space.Edge, 0f) }];
        large.Set(cue);
    }

    MyCueCard NewCard(long serial) => new()
    {
        Clicked = () => ReferenceManager.ShowCueDetaiFromCueData(CueModel.MyCueData[serial]),
        Used = () => Use(serial),
    };

    void Remove(long serial)
    {
        cards.Remove(serial, out MyCueCard? card);
        card?.Object.Destroy();
    }

    static void Use(long serial)
    {
        if (!CueModel.IsMyEquippedCue(serial)) NetworkSession.Instant.On_rq_cue_change(serial);
    }
}
