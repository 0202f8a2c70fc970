namespace Felthaven.Game.Rewards;

/// <summary>Shows several prizes, for instance of a draw, a quest or a stage. Their cards are revealed one after the other.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ObtainItemsFullPopup")]
public sealed partial class ObtainItemsFullPopupController : FSPopupController
{
    const int MostCards = 16;

    readonly Label title = new("", TextStyles.Title) { At = new(0f, 296f) };
    readonly ItemCardAnimation[] cards;
    readonly MenuButton again, accept;

    IReadOnlyList<ObtainedItem> items = [];
    string? diamondsTitle;
    int animationIndex;
    bool animationPlaying, celebrates;

    public ObtainItemsFullPopupController()
    {
        cards = [.. Enumerable.Range(0, MostCards).Select(_ => new ItemCardAnimation { AnimationComplete = DealNext })];
        again = new(Say.DrawAgain, size: ButtonSize.Large) { Width = 240, At = new(-128f, -298f), Clicked = DrawAgain };
        MainButton = accept = new(Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = 240, Clicked = HideView };
        Window = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground" }, title, .. cards, again, accept];
    }

    /// <summary>Buys one more draw; if null, no button offers that.</summary>
    public static Action? X1Purchase { get; set; }

    /// <summary>Buys ten more draws; if null, no button offers that.</summary>
    public static Action? X10Purchase { get; set; }

    static ObtainItemsFullPopupModel Data => ObtainItemsFullPopupModel.Instant;

    static Action? Repurchase => Data.DataCount > 1 ? X10Purchase : Data.IsSinglePayedGacha ? X1Purchase : null;

    /// <summary>The pop-up can't be closed until all cards are revealed.</summary>
    public override void GoBack()
    {
        if (!animationPlaying) HideView();
    }

    /// <summary>
    /// Reveals a card that waits in vain: another reward may take over the pop-up before it, and nothing calls the card when that closes.
    /// </summary>
    protected override void OnFrame()
    {
        if (animationPlaying && cards[animationIndex - 1].Waits && BackButtonManager.Instant.ActivePopups is [.., var top] && top == this)
            cards[animationIndex - 1].PlayAnimation();
    }

    protected override void ResetData()
    {
        animationPlaying = false;
        foreach (ItemCardAnimation card in cards) card.On = false;
    }

    [Hears(nameof(ReferenceManager.GachaData))]
    [Hears(nameof(ReferenceManager.CharacterGachaData))]
    void ShowGachaData() => Deal(Data.GachaItems, canRepeat: true);

    [Hears(nameof(ReferenceManager.PostGachaData))]
    void ShowPostGachaData() => Deal(Data.GachaItems);

    [Hears(nameof(ReferenceManager.QuestMissionRewardItemData))]
    void ShowQuestMissionRewardData(rs_reward_item_list _)
    {
        // Rewards with money among them get no cards. Their diamonds were shown in a pop-up already.
        if (Data.QuestMoneyCount == 0) Deal(Data.QuestMissionRewardItems);
    }

    [Hears(nameof(ReferenceManager.OpenSingleMissionRewardPopup))]
    void ShowSingleMissionRewardData() => Deal(Data.SingleMissionRewardItems, diamonds: Data.Title);

    /// <summary>Shows rewards that were collected together, without a pop-up for any single one.</summary>
    [Hears(nameof(ReferenceManager.OpenCollectedRewardsPopup))]
    void ShowCollected(string reason, IEnumerable<ObtainedItem> rewards)
    {
        Data.SetCollected(reason, rewards);
        Deal(Data.CollectedItems, isFeast: false);
    }

    void Deal(IReadOnlyList<ObtainedItem> prizes, bool canRepeat = false, string? diamonds = null, bool isFeast = true)
    {
        if (prizes.Count == 0) return;
        celebrates = isFeast;
        foreach (ItemCardAnimation card in cards) card.On = false;
        items = [.. prizes.Take(MostCards)];
        diamondsTitle = diamonds;
        title.Text = Data.Title;
        again.On = canRepeat && Repurchase != null;
        accept.At = new(again.On ? 128f : 0f, -298f);
        animationIndex = 0;
        animationPlaying = true;
        again.Usable = accept.Usable = false;
        ShowView();
        DealNext();
    }

    void DealNext()
    {
        if (!animationPlaying) return;
        if (animationIndex == items.Count)
        {
            animationPlaying = false;
            again.Usable = accept.Usable = true;
            return;
        }

        ItemCardAnimation card = cards[animationIndex];
        (Vector2 place, float scale) = PlaceOf(animationIndex, items.Count);
        card.Object.Position = new(place, 0f);
        card.Object.Scale = new(scale);
        card.Show(items[animationIndex++], diamondsTitle, celebrates);
    }

    void DrawAgain()
    {
        Action? buy = Repurchase;
        HideView();
        buy?.Invoke();
    }

    /// <summary>A single card is larger. Up to five lie in one row, more in two.</summary>
    static (Vector2 Place, float Scale) PlaceOf(int card, int count)
    {
        const float Across = 224f, Down = 248f;
        if (count == 1) return (Vector2.Zero, 1.5f);
        (int inRow, float scale) = count > 10 ? (8, 0.65f) : (5, 1f);
        int rows = (count - 1) / inRow + 1, row = card / inRow;
        int here = Math.Min(inRow, count - row * inRow);
        // Two rows are moved up a little, away from the buttons.
        float middle = rows > 1 ? 8f : 0f;
        return (new((card % inRow - (here - 1) / 2f) * Across * scale, middle + ((rows - 1) / 2f - row) * Down * scale), scale);
    }
}
