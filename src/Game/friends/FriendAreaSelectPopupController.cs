/*
 * Opens when OpenFriendAreaSelectPopup is raised and turns the press of a room card into a
 * challenge. InitData asks the server for the rooms and picks a game's tab, ShowRooms builds that
 * game's cards, and OnRooms writes the server's answer onto them. Whom to challenge isn't passed
 * in: FriendMenuModel.ChanllengeFriendUserSerial must be set before the menu opens, and goes back
 * to 0 in ResetData.
 */
namespace Felthaven.Game.Friends;

/// <summary>Lets the player choose the room in which to challenge a friend.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/FriendNotification/FriendAreaSelect")]
sealed partial class FriendAreaSelectPopupController : PopupController
{
    const int Wide = 1136, High = 456;
    const float CardScale = 0.65f, Step = RoomCard.Width * CardScale + Space.Gap;

    readonly Tabs games = new([.. RoomPages.All.Select(static page => page.Title)]) { IsOnChalk = true };
    readonly Grid grid = new(Step, RoomCard.Height);
    readonly ScrollArea area;
    /// <summary>
    /// The last answer that came while the menu was open, null before the first. It isn't cleared
    /// on closing, so new cards can show it until a fresh one comes.
    /// </summary>
    rs_stage_list? latest;

    public FriendAreaSelectPopupController()
    {
        games.Chosen = ShowRooms;
        area = new ScrollArea(Wide, (int)(RoomCard.Height * CardScale) + 24)
        {
            Sideways = true,
            View = { Margin = new(40f - Space.Gap / 2f, 0f) },
            At = new(0f, -48f),
            Children = [new SceneObject("Rooms") { Components = [grid] }],
        };
        Window =
        [
            new PopUpPlane(Wide, High),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.WhereDoYouWantToPlay,
                Pivot = Pivot.Left,
                At = new(-Wide / 2f + 40f, High / 2f - 58f),
            },
            games, area,
            new IconButton("icon_close") { Name = "Close", At = new(Wide / 2f - 8f, High / 2f - 8f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        NetworkSession.Instant.On_rq_stage_list();
        int game = LastGame;
        // ShowRooms hangs on a change of tab. If the right tab is chosen already, setting it again
        // would change nothing, so the cards are built directly.
        if (games.Index == game) ShowRooms(game);
        else games.Index = game;
    }

    /// <summary>The page of the game that the player and the friend last played; 9-ball if they haven't played yet.</summary>
    static int LastGame
    {
        get
        {
            FriendMenuModel friends = FriendMenuModel.Instant;
            BS_GAMETABLE? room = TableUtil.Find<BS_GAMETABLE>(friends.Presence.GetValueOrDefault(friends.ChanllengeFriendUserSerial).Room);
            // The two may have last played in a room that isn't offered here, such as a cup's. Only its game matters.
            return Array.IndexOf(RoomPages.All, room == null ? RoomSelectionType.Room9Ball : RoomLooks.GameOf(room).Rooms);
        }
    }

    /// <summary>
    /// Keeps the right edge of the tabs 40 inside the window: at a width of 300 their centre lies
    /// at 568 - 40 - 150 = 378, and they end at 528, as far out as the title begins on the left.
    /// </summary>
    protected override void OnLayout() => games.At = new(Wide / 2f - 40f - games.Width / 2f, High / 2f - 58f);

    /// <summary>A player who closes the menu without choosing a room challenges nobody.</summary>
    protected override void ResetData() => FriendMenuModel.Instant.ChanllengeFriendUserSerial = 0;

    [Hears(nameof(ReferenceManager.OpenFriendAreaSelectPopup))] void Open() => ShowView();

    /// <summary>Other clubs may hold the rooms now.</summary>
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (IsActive) NetworkSession.Instant.On_rq_stage_list();
    }

    [Hears]
    void OnRooms(rs_stage_list message)
    {
        if (!IsActive) return;
        latest = message;
        foreach (RoomCard card in Cards) card.ShowState(message);
    }

    void ShowRooms(int game)
    {
        grid.Fill(
            RoomPages.All[game].Rooms.Where(static room => !RoomUtils.IsAllIn(room)),
            room => new RoomCard(room, OnClickFriendRoom) { Object = { Scale = new(CardScale, CardScale, 1f) } });
        // The cards are new and know nothing of an answer that came before them, as after a change
        // of tab.
        if (latest != null)
            foreach (RoomCard card in Cards) card.ShowState(latest);
        area.View.ToStart();
    }

    List<RoomCard> Cards => grid.Object.GetAllInChildren<RoomCard>();

    void OnClickFriendRoom(BS_GAMETABLE room)
    {
        if (room.game_ServiceType)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisIsNotOpenYetPlease));
            return;
        }

        if (!RoomUtils.UserLvCheckToEnter(room))
        {
            PopupManager.Instant.AddToastMsg(null, Say.YouNeedLevelForThisRoom(room.game_RoomEntranceLv));
            return;
        }

        if (RoomUtils.IsEntranceFeeCheckFail(room)) return;
        FriendMenuModel friends = FriendMenuModel.Instant;
        // Both calls read the friend's number, so HideView must come last: closing the menu sets
        // it to 0.
        friends.Challenge(friends.ChanllengeFriendUserSerial);
        NetworkSession.Instant.On_rq_pvp_invite(friends.ChanllengeFriendUserSerial, room.index, 0);
        HideView();
    }
}
