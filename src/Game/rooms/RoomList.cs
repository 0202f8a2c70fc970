using Felthaven.Game.News.Promotions;

namespace Felthaven.Game.Rooms;

/// <summary>The rooms of one game side by side; the one in the middle is large.</summary>
sealed class RoomList : Component
{
    const float Distance = 450f;
    const float SmallScale = 0.471f;
    const int TutorialRoom = 1102;

    readonly ScrollArea area;
    readonly Grid grid = new(Distance, RoomCard.Height) { Rank = LevelOf };
    readonly CentreOnChild centre = new();
    readonly RoomCard[] cards;
    readonly PromotionCard promotion = new(RoomCard.Width, RoomCard.Height);
    rs_stage_list? latest;

    /// <summary>A race or cup to bring to the middle as soon as the server has sent which room it replaces; 0 for none.</summary>
    int awaited;

    /// <param name="rooms">In the order of the list.</param>
    /// <param name="chosen">Called with the room in the middle when it is pressed.</param>
    public RoomList(IEnumerable<BS_GAMETABLE> rooms, Action<BS_GAMETABLE> chosen)
    {
        cards = [.. rooms.Select(room => new RoomCard(room, chosen) { Approaches = Approach })];
        foreach (Component card in (Component[])[.. cards, promotion]) card.Object.Scale = new Vector3(SmallScale, SmallScale, 1f);
        // Neighbours end up at 0.656 of the middle card.
        ScaleOnCentre growing = new() { Cell = Distance, ScaleIncreaseBy = new Vector3(1f - SmallScale, 1f - SmallScale, 0f) };
        SceneObject row = new("Cards") { Components = [grid, growing, centre], Children = [.. cards, promotion] };
        Children = [area = new ScrollArea(Screen.UnitsWide, RoomCard.Height + 40) { Sideways = true, Children = [row] }];
        area.View.Free = true;
        centre.Changed += _ =>
        {
            awaited = 0;
            ShowMiddle();
        };
    }

    /// <summary>Called with the room in the middle whenever it may have changed.</summary>
    public event Action<BS_GAMETABLE>? Focused;

    public void Open(EnterType from)
    {
        foreach (RoomCard card in cards) card.ShowFront();
        LookForRaces();
        promotion.Choose();
        grid.LayOutNow();
        int wanted = from == EnterType.MatchingMenu ? LastRoom() : BestRoom();
        RoomCard? last = CardOf(wanted);
        if ((last ?? Middle ?? cards.FirstOrDefault()) is { } middle) centre.CentreOn(middle, atOnce: true);
        awaited = last == null ? wanted : 0;
        ShowMiddle();
    }

    /// <summary>The room in the middle of the list.</summary>
    public BS_GAMETABLE? Foremost => Middle?.Front.Room;

    public IEnumerable<BS_GAMETABLE> Rooms => cards.Select(static card => card.Room);

    /// <summary>Shows the races that have begun, and the usual rooms after those that have ended. False if nothing has changed.</summary>
    public bool LookForRaces()
    {
        int changed = cards.Count(static card => card.LookForRace());
        float? place = Middle?.Object.Position.X;
        grid.LayOutNow();
        if (awaited != 0 && CardOf(awaited) is { } late) centre.CentreOn(late, atOnce: true);
        else if (Middle is { } middle && middle.Object.Position.X != place) centre.CentreOn(middle, atOnce: true);
        // The new card of a race doesn't know yet how many play there, and which club holds the room.
        if (latest != null) ShowState(latest);
        ShowMiddle();
        return changed > 0;
    }

    /// <summary>Slides a room to the middle.</summary>
    public void GoTo(int room)
    {
        if (CardOf(room) is { } card) centre.CentreOn(card);
    }

    /// <summary>Shows on the cards how many people play in each room, and which clubs hold them.</summary>
    public void ShowState(rs_stage_list message)
    {
        latest = message;
        foreach (RoomCard card in cards) card.ShowState(message);
    }

    /// <summary>
    /// Brings a card to the middle; false if it is there already. While the card still moves, a second click does nothing more: otherwise a
    /// double click would enter the room and pay.
    /// </summary>
    bool Approach(RoomCard card)
    {
        if (centre.IsInMiddle(card)) return false;
        centre.CentreOn(card);
        return true;
    }

    /// <summary>
    /// Puts races and cups among the rooms of their level: the cup for level 10 takes the place of a room for level 70. The promotion comes
    /// last.
    /// </summary>
    static float LevelOf(SceneObject card) => card.Get<RoomCard>()?.Front.Room.game_RoomEntranceLv ?? float.MaxValue;

    RoomCard? CardOf(int room) => Array.Find(cards, card => card.Room.index == room || card.Front.Room.index == room);

    RoomCard? Middle => centre.Centred?.Get<RoomCard>();

    void ShowMiddle()
    {
        foreach (RoomCard card in cards) card.Front.InTheMiddle = card == Middle;
        if (Middle is { } middle) Focused?.Invoke(middle.Front.Room);
    }

    static int LastRoom() =>
        RoomUtils.currentGameTable is not { } last ? 0
        : RoomUtils.IsCurrentMatchComboModeExtra(last.index) ? RoomUtils.CurrentComboStageIndex(last) : last.index;

    /// <summary>
    /// The room to show first: one cheaper than the most expensive that the player can enter, so that a lost match leaves some money. An
    /// all-in leaves none, so it is left out. 3-cushion and 4-ball share a list: players who have never won at carom begin with 4-ball,
    /// where scoring is easier, and all others with 3-cushion.
    /// </summary>
    int BestRoom()
    {
        if (TutorialManager.IsTutorialMode) return TutorialRoom;
        ProfileAccount player = NetData.Instant.AccountProfile.account;
        if (Array.Find(cards, static card => RoomUtils.Is4Ball(card.Room)) is { } easy
            && WinRate.Of(player.winCnt, player.playCnt, WinRate.ThreeCushion).Won == 0)
            return easy.Room.index;
        BS_GAMETABLE[] rooms =
        [
            .. cards.Select(static card => card.Room).Where(static room =>
                !RoomUtils.IsCurrentMatchComboModeExtra(room.index) && !RoomUtils.Is4Ball(room) && !RoomUtils.IsAllIn(room))
                .OrderBy(static room => room.game_RoomEntranceMoney),
        ];
        int dearest = Array.FindLastIndex(rooms, static room =>
            !room.game_ServiceType && RoomUtils.UserMoneyCheckToEnter(room) && RoomUtils.UserLvCheckToEnter(room));
        return rooms.Length == 0 ? 0 : rooms[Math.Max(0, dearest - 1)].index;
    }
}
