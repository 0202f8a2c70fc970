namespace Felthaven.Game.Rooms;

/// <summary>
/// A line above the rooms: which of them is a race now, at what time, and how many of the day's race rewards the player has had.
/// </summary>
sealed class RaceNotice : Widget
{
    const float Inset = 20f, Bell = 24f, Gap = 8f, Gift = 30f;

    readonly Label line = new("", TextStyles.Item) { Pivot = Pivot.Left };
    readonly Sprite gift = new("place_gift", (int)Gift, (int)Gift) { Name = "Gift" };
    readonly Label gifts = new("", TextStyles.Item) { Name = "Gifts", Pivot = Pivot.Left };

    static RaceNotice? instant;

    int shown;

    public RaceNotice()
    {
        Name = "Race notice";
        Size = (0, 44);
        On = false;
        With = [new HitArea(), new TouchListener { WhenClicked = () => Clicked?.Invoke(shown) }];
        Children = [new Sprite("icon_bell", (int)Bell, (int)Bell) { Name = "Bell" }, line, gift, gifts];
    }

    /// <summary>Whether the notice fills the space between title and money, so that announcements have to go elsewhere.</summary>
    public static bool IsShown => instant is { Object: { Destroyed: false, Active: true } };

    /// <summary>Called with the race's room when the notice is pressed.</summary>
    public Action<int>? Clicked { get; set; }

    /// <param name="rooms">All rooms of the current list.</param>
    public void Show(IEnumerable<BS_GAMETABLE> rooms)
    {
        MainLobbyModel lobby = MainLobbyModel.Instant;
        BS_GAMETABLE? room = rooms.LastOrDefault(room =>
            lobby.RaceModeDataDic.TryGetValue(room.index, out RaceModeData race) && !race.IsCup);
        On = room != null;
        if (room == null) return;
        shown = room.index;
        RaceModeData race = lobby.RaceModeDataDic[room.index];
        // In the list, the room has the race's name meanwhile.
        string name = Texts.Get((TableUtil.Find<BS_GAMETABLE>(race.TargetStageIndex) ?? room).game_RoomName);
        line.Text = $"{name}, {RoomUtils.RaceEventTime(race)}";
        gift.On = gifts.On = lobby.RewardMaxCount > 0;
        gifts.Text = Say.SharesOfMost(lobby.RewardCurrCount, lobby.RewardMaxCount);
        float counted = gifts.On ? (2 * Gap) + Gift + gifts.Width : 0f;
        Size = ((int)(Inset + Bell + Gap + line.Width + counted + Inset), 44);
    }

    protected override void OnCreated() => instant = this;

    protected override void OnLayout()
    {
        Rect area = Area;
        float middle = area.Centre.Y, text = area.Left + Inset + Bell + Gap;
        Children[0].Position = new Vector3(area.Left + Inset + (Bell / 2), middle, 0f);
        line.At = new Vector2(text, middle);
        gift.At = new Vector2(text + line.Width + Gap + (Gift / 2), middle + 2f);
        gifts.At = new Vector2(text + line.Width + (2 * Gap) + Gift, middle);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Pill, Area, Colour);
}
