namespace Felthaven.Game.Rooms;

/// <summary>A room in the list. A press on the front enters it; the back shows the rules.</summary>
sealed class RoomCard : Component
{
    public const int Width = 480;
    public const int Height = 444;

    readonly TwoSides sides;
    readonly Action<BS_GAMETABLE> chosen;

    public RoomCard(BS_GAMETABLE room, Action<BS_GAMETABLE> chosen)
    {
        (Room, this.chosen) = (room, chosen);
        Name = $"{room.index}";
        Front = FrontOf(room);
        RoomBack back = BackOf(room);
        back.On = false;
        With = [sides = new TwoSides { Front = Front, Back = back }];
        Children = [Front, back];
    }

    /// <summary>
    /// Brings the pressed card to the middle of the list. False if it is there already: only then does the press enter the room and cost
    /// money.
    /// </summary>
    public Func<RoomCard, bool>? Approaches { get; init; }

    /// <summary>The room as it usually is, even while a race takes its place.</summary>
    public BS_GAMETABLE Room { get; }

    /// <summary>Shows the race or cup that takes the room's place, if there is one.</summary>
    public RoomFront Front { get; private set; }

    /// <summary>Replaces both sides if a race or cup has begun or ended in this room; otherwise returns false.</summary>
    public bool LookForRace()
    {
        BS_GAMETABLE now = MainLobbyModel.Instant.RaceModeDataDic.TryGetValue(Room.index, out RaceModeData race)
            ? TableUtil.Find<BS_GAMETABLE>(race.TargetStageIndex) ?? Room : Room;
        if (now == Front.Room) return false;
        (RoomFront oldFront, SceneObject oldBack) = (Front, sides.Back);
        (Front, RoomBack back) = (FrontOf(now), BackOf(now));
        (Front.On, Front.InTheMiddle, back.On) = (oldFront.On, oldFront.InTheMiddle, oldBack.On);
        oldFront.Object.Destroy();
        oldBack.Destroy();
        (sides.Front, sides.Back) = (Front, back);
        Children = [Front, back];
        return true;
    }

    /// <summary>Shows how many people play here, and which club holds the room.</summary>
    public void ShowState(rs_stage_list message)
    {
        int at = message.stageIndex.IndexOf(Room.index);
        if (at < 0) return;
        Front.ShowPlayers(PlayersIn(message, Room));
        Front.ShowHolder(message.guildSerial[at] == 0 ? new RoomGuildData() : new RoomGuildData
        {
            stageIndex = Room.index,
            guildSerial = message.guildSerial[at],
            guildName = message.guildName[at],
            guildLocation = message.guildLocation[at],
            guildEmblem = message.guildEmblem[at],
        });
    }

    /// <summary>Turns the card to its front without an animation, for a list that opens again.</summary>
    public void ShowFront() => sides.ShowFront();

    RoomFront FrontOf(BS_GAMETABLE room) => new(room, isEvent: room != Room)
    {
        Name = $"Room {room.index}",
        Clicked = () => Choose(room),
        Rules = ShowRules,
        Holder = AskForHolder,
    };

    RoomBack BackOf(BS_GAMETABLE room) => new(room) { Return = () => sides.Turn(), Clicked = () => Approaches?.Invoke(this) };

    /// <summary>Ignores presses while the card turns: a player who double-clicks to read the rules doesn't want to enter.</summary>
    void Choose(BS_GAMETABLE room)
    {
        if (!sides.IsTurning && Approaches?.Invoke(this) != true) chosen(room);
    }

    /// <summary>Shows the club that holds the room, and all that fight for it.</summary>
    void AskForHolder()
    {
        ClubRoomBattleModel battle = ClubRoomBattleModel.Instant;
        battle.RequestRoomClubInfo(Room.index, RoomBattleMenuState.RANKPOPUP);
    }

    void ShowRules()
    {
        if (RoomUtils.IsCurrentMatchCombo(Room) && RoomUtils.IsCurrentMatchComboModeExtra(Room.index))
            ReferenceManager.ShowComboModeInfoPopup();
        else sides.Turn();
    }

    static int PlayersIn(rs_stage_list message, BS_GAMETABLE room)
    {
        if (RoomUtils.IsCurrentMatchComboModeExtra(room.index))
            return RoomUtils.CurrentComboStageList(room).Sum(stake => CountIn(message, stake.index));
        int racing = MainLobbyModel.Instant.RaceModeDataDic.TryGetValue(room.index, out RaceModeData race)
            ? CountIn(message, race.TargetStageIndex)
            : 0;
        return CountIn(message, room.index) + racing;
    }

    static int CountIn(rs_stage_list message, int room)
    {
        int at = message.stageIndex.IndexOf(room);
        return at < 0 ? 0 : message.userCount[at];
    }
}
