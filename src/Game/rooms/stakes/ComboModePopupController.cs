/*
 * Builds a sideways scrolling row with one StakeCard for each stake of a game table. Open stores
 * the table before ShowView, because InitData reads it to fill the row and choose a card. A click
 * on a card goes to Choose, and its play button goes to Play, which tries to enter the room. The
 * cards animate their own widths, so LineUp follows them in each late frame.
 */
namespace Felthaven.Game.Rooms.Stakes;

/// <summary>Shows all stakes of a game side by side. At first, the highest that the player can afford is chosen.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ComboModePopup")]
sealed partial class ComboModePopupController : PopupController
{
    const float Gap = 28f;

    readonly Label title = new("", 32, Weight.Bold) { Colour = Palette.Ink0, Pivot = Pivot.Left, At = new Vector2(-460f, 229f) };
    readonly SceneObject row = new("Stakes");
    StakeCard[] cards = [];
    BS_GAMETABLE? room;

    public ComboModePopupController()
    {
        ScrollArea area = new(980, 470) { Sideways = true, At = new Vector2(0f, -30f), Children = [row] };
        area.View.Margin = new Vector2(30f, 0f);
        Window =
        [
            new PopUpPlane(1000, 552) { With = [new HitArea()] },
            title,
            new IconButton("icon_help", onChalk: true)
            {
                Name = "Explain",
                At = new Vector2(434f, 230f),
                Clicked = ReferenceManager.ShowComboModeInfoPopup,
            },
            new IconButton("icon_close") { Name = "Close", At = new(496f, 272f), Clicked = HideView },
            area,
        ];
    }

    [Hears(nameof(ReferenceManager.OpenComboModePopup))]
    void Open(BS_GAMETABLE table)
    {
        room = table;
        ShowView();
    }

    [Hears(nameof(ReferenceManager.CloseComboModePopup))]
    void Close() => HideView();

    protected override void InitData()
    {
        row.DestroyChildren();
        title.Text = room == null ? "" : Texts.Get(room.game_RoomName);
        cards = room == null ? [] : [.. RoomUtils.CurrentComboStageList(room).Select(static (stake, place) => new StakeCard(stake, place))];
        row.Children = [.. cards];
        foreach (StakeCard card in cards)
        {
            card.Clicked = () => Choose(card);
            card.Play = () => Play(card.Room);
        }

        // Finds the first stake out of reach, so the one before it is chosen; this relies on
        // stakes that rise from card to card. With 500 coins and fees of 100, 200 and 400, the
        // third needs 800, so the second is chosen. If none is out of reach the last is taken, and
        // if even the first is, the first.
        int dear = Array.FindIndex(cards, static card => !CanBear(card.Room));
        if (cards.Length == 0) return;
        Choose(cards[dear < 0 ? cards.Length - 1 : Math.Max(0, dear - 1)]);
        foreach (StakeCard card in cards) card.GrowAtOnce();
        LineUp();
    }

    protected override void AfterMoveOut() => row.DestroyChildren();

    protected override void OnLateFrame() => LineUp();

    /// <summary>
    /// Asks for twice the entry fee, not just the fee; 2L keeps the product in long arithmetic.
    /// </summary>
    static bool CanBear(BS_GAMETABLE stake) =>
        RoomUtils.UserLvCheckToEnter(stake) && NetData.Instant.AccountProfile.money.Coin >= 2L * stake.game_RoomEntranceMoney;

    void Choose(StakeCard chosen)
    {
        foreach (StakeCard card in cards) card.Chosen = card == chosen;
    }

    void Play(BS_GAMETABLE stake)
    {
        if (!IsActive) return;
        if (!RoomUtils.UserLvCheckToEnter(stake))
            PopupManager.Instant.AddToastMsg(null, Say.YouNeedLevelForThisRoom(stake.game_RoomEntranceLv));
        else if (RoomEntry.Enter(stake)) HideView();
    }

    /// <summary>Places the cards side by side. Done in every frame, since their widths change when another one is chosen.</summary>
    void LineUp()
    {
        // Left edge of the centred row. Widths of 320 and 272 with the gap make 620, so the edge
        // starts at -310 and the centres fall at -150 and 174.
        float left = -(cards.Sum(static card => card.Width) + Gap * (cards.Length - 1)) / 2f;
        foreach (StakeCard card in cards)
        {
            // The array still holds the cards after AfterMoveOut has destroyed them, so a later
            // frame can meet them here.
            if (!card.IsAlive()) return;
            card.At = new Vector2(left + card.Width / 2f, 0f);
            left += card.Width + Gap;
        }
    }
}
