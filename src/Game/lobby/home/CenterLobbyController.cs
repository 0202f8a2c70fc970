/*
 * Offers the games as cards, each with a detail such as the lowest fee, the stages done or the
 * time left. A press first passes the card's lock. Menus that replace the home screen are then
 * stored by QueueNewMenu, which asks for the screen to be hidden, and AfterMoveOut opens the
 * stored one. InitData drops a stored menu and fills the details; later, messages refresh the
 * missions and OnFrame the club's time.
 */
using Felthaven.Game.Missions.Stages;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Lobby.Home;

/// <summary>The cards of the games. A menu that takes the home screen's place opens once the cards have slid out.</summary>
sealed partial class CenterLobbyController : LobbyMenuController
{
    readonly GameCard pool, nine, carom, missions, club;

    readonly ChatBalloon balloon = new() { At = new(1128f, -400f) };

    /// <summary>
    /// The menu to open once the cards are out; null if the screen closes for another reason.
    /// </summary>
    Action? next;
    /// <summary>
    /// Minutes that the club's card shows now. -1 means nothing is written yet, so that even 0
    /// minutes counts as a change.
    /// </summary>
    long shownMinutes = -1;

    public CenterLobbyController()
    {
        OutsidePos = new Vector3(0f, -776f, 0f);
        pool = new GameCard(
            new ModeCard(Say.EightBall, Palette.EightBall, "card_8ball", 448, 444) { TopLeft = (32, 100) }, ContentsUnlockType.Ball8);
        nine = new GameCard(
            new ModeCard(Say.NineBall, Palette.NineBall, "card_9ball", 240, 444) { TopLeft = (496, 100) }, ContentsUnlockType.Ball9);
        ModeCard cushions = new(Say.ThreeCushion, Palette.ThreeCushion, "card_3cushion", 240, 444)
        {
            TopLeft = (752, 100),
            Other = new Label("", TextStyles.Card) { Key = Say.FourBall, Pivot = Pivot.Left },
        };
        carom = new GameCard(cushions, ContentsUnlockType.Cushion3);
        missions = new GameCard(
            new ModeCard(Say.Missions, Palette.Missions, "card_missions", 240, 214) { TopLeft = (1008, 100) }, ContentsUnlockType.Practice);
        club = new GameCard(
            new ModeCard(Say.ClubBattle, Palette.ClubBattle, "card_club", 240, 214) { TopLeft = (1008, 330) }, ContentsUnlockType.Club);
        MenuButton play = new(Say.PlayNow, ButtonKind.Primary, ButtonSize.Large) { Name = "Play", TopLeft = (300, 452), Width = 152 };
        pool.Pressed = play.Clicked = () => pool.IfUnlocked(PlayPool);
        nine.Pressed = () => nine.IfUnlocked(PlayNine);
        carom.Pressed = () => carom.IfUnlocked(PlayCarom);
        missions.Pressed = () => missions.IfUnlocked(OpenMissions);
        club.Pressed = () => club.IfUnlocked(OpenClubBattle);
        Children =
        [
            new SceneObject("Cards")
            {
                Position = new Vector3(-640f, 360f, 0f),
                Children = [pool.Card, play, nine.Card, carom.Card, missions.Card, club.Card, balloon],
            },
        ];
    }

    /// <summary>Closes the home screen, and opens a menu as soon as it is gone. If called twice, only the later menu opens.</summary>
    public void QueueNewMenu(Action open)
    {
        // Stored before the hiding starts, so that AfterMoveOut finds it however soon it runs.
        next = open;
        ReferenceManager.HideMainLobbyMenu();
    }

    protected override void InitData()
    {
        next = null;
        ShowFee(pool, EGAME_ROOM_TYPE._8BALL_1V1);
        ShowFee(nine, EGAME_ROOM_TYPE._9BALL_1V1);
        ShowFee(carom, EGAME_ROOM_TYPE._3CUSHION_1V1);
        shownMinutes = -1;
        ShowMissions();
    }

    protected override void AfterMoveOut()
    {
        // Cleared before the call: the menu opens only once, and whatever it queues while opening
        // isn't wiped out afterwards.
        Action? open = next;
        next = null;
        open?.Invoke();
    }

    protected override void OnFrame()
    {
        // Whole minutes, so the text is rebuilt only when the minute changes. 3719 seconds give 61
        // minutes and are shown as 3660 seconds; 59 seconds give 0, which empties the text.
        long minutes = ClubRoomBattleModel.Instant.clientRankTime / 60;
        if (minutes == shownMinutes) return;
        shownMinutes = minutes;
        club.ShowDetail(minutes == 0 ? "" : Say.EndsIn(RemainingTime.ParseRemainingTime(minutes * 60)));
    }

    [Hears] void OnStages(rs_load_mission_stages message) => ShowMissions();

    [Hears(nameof(ReferenceManager.ClubChatLine))]
    void OnChat(GuildChatMessageStruct line)
    {
        if (IsActive) balloon.Show(line);
    }

    /// <summary>Shows how many of the mission stages are done. The missions of the day don't count: they aren't behind this card.</summary>
    void ShowMissions()
    {
        // Null if there is no list for this key; the detail then stays empty rather than claiming
        // that 0 stages are done.
        List<MissionStage>? reached = MissionModel.Instant.MissionStages.GetValueOrDefault(CushionStageMenuModel.CAROM);
        int all = CushionStageMenuModel.Instant.TotalMissionCount;
        missions.ShowDetail(reached == null ? "" : Say.OfDone(reached.Count(static stage => stage.stars > 0), all));
    }

    static void ShowFee(GameCard card, EGAME_ROOM_TYPE kind)
    {
        // Series and matches with players nearby are left out, since they have fees of their own.
        IEnumerable<long> fees =
            from room in TableUtil.All<BS_GAMETABLE>()
            where room.game_RoomType == kind && !room.game_ServiceType && !room.game_GeoMatch && !RoomUtils.IsAllIn(room)
                && room.game_RoomEntranceMoney > 0
            select (long)room.game_RoomEntranceMoney;
        // Min throws on an empty sequence of numbers, so Any is asked first. Fees of 500, 100 and
        // 2000 give 100; with no matching room the card shows no fee.
        long? lowest = fees.Any() ? fees.Min() : null;
        card.ShowDetail(lowest == null ? "" : Texts.Get(Say.From), lowest);
    }

    void PlayPool() => OpenRooms(RoomSelectionType.Room8Ball);

    void PlayNine() => OpenRooms(RoomSelectionType.Room9Ball);

    void PlayCarom() => OpenRooms(RoomSelectionType.Room3Cushion);

    void OpenRooms(RoomSelectionType game)
    {
        // Queueing a menu that nobody listens for would close the home screen and open nothing. In
        // that case the practice menu is opened instead, without going through the queue.
        if (ReferenceManager.IsHeard(ReferenceManager.ShowRoomSelectionMenu))
            QueueNewMenu(() => ReferenceManager.ShowRoomSelectionMenu(game, EnterType.MainLobby));
        else ReferenceManager.ShowSingleModeMenu();
    }

    void OpenMissions() => QueueNewMenu(ReferenceManager.ShowSingleMissionMenu);

    /// <summary>
    /// Queues no menu itself: it only asks the model for the rooms, or shows a toast if nobody
    /// listens for the battle's menu.
    /// </summary>
    static void OpenClubBattle()
    {
        if (ReferenceManager.IsHeard(ReferenceManager.ShowClubBattleInfoMenu)) ClubRoomBattleModel.Instant.RequestRooms();
        else PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ComingSoon));
    }
}
