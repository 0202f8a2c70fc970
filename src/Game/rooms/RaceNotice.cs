namespace Felthaven.Game.Rooms;

/// <summary>Tells above the rooms which of them is a race now, when, and how many of its prizes the player has had.</summary>
sealed class RaceNotice : Widget
{
    readonly Label line = new("", Letters.Item);

    public RaceNotice()
    {
        Name = "Race notice";
        Size = (0, 44);
        On = false;
        Children = [new Sprite("icon_bell", 24, 24) { Name = "Bell" }, line];
    }

    /// <param name="rooms">Those that stand in the list.</param>
    public void Show(IEnumerable<BS_GAMETABLE> rooms)
    {
        MainLobbyModel lobby = MainLobbyModel.Instant;
        BS_GAMETABLE? room = rooms.LastOrDefault(room => lobby.RaceModeDataDic.ContainsKey(room.index));
        On = room != null;
        if (room == null) return;
        line.Text = $"{Texts.Get("22000219")}: {Texts.Get(room.game_RoomName)}, {RoomUtils.RaceEventTime(lobby.RaceModeDataDic[room.index])}"
            + (lobby.RewardMaxCount > 0 ? $"  {lobby.RewardCurrCount}/{lobby.RewardMaxCount}" : "");
        Size = ((int)line.Width + 80, 44);
    }

    protected override void OnLayout()
    {
        Children[0].Position = new Vector3(Area.Left + 30f, Area.Centre.Y, 0f);
        line.At = new Vector2(Area.Centre.X + 14f, Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Pill, Area, Colour);
}
