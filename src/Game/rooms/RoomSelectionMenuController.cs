/*
 * Runs the room selection screen: a title bar, a sliding list of rooms, a line about the room in
 * the middle, and buttons to other menus. ShowView notes the game and where the player comes from;
 * InitData then finds or builds that game's list, opens it and asks the server for news. While the
 * screen is active, server messages go to the current list, and the list reports its middle room
 * to Describe. HideView notes where to go next, and AfterMoveOut opens that menu. The field game
 * ties these steps together, as it is the key to the current list.
 */
using Felthaven.Core.Data.Views;

namespace Felthaven.Game.Rooms;

/// <summary>The screen on which players choose a room of one game.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/RoomSelectionMenu")]
sealed partial class RoomSelectionMenuController : Controller
{
    const float ListTime = 0.2f;
    const float BarTime = 0.3f;

    /// <summary>
    /// Places outside the screen, relative to where each part rests, which is zero.
    /// </summary>
    static readonly Vector3 above = new(0f, 100f, 0f), below = new(0f, -180f, 0f), aside = new(Screen.UnitsWide, 0f, 0f);

    readonly TitleBar bar = new() { Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond) };
    readonly DockButton profile = new("", Say.Profile, ReferenceManager.ShowProfileMenu);
    readonly RoomInformation information = new(592, 114) { At = new(-312, -265) };
    readonly RaceNotice races = new() { At = new(0, 316) };
    readonly PositionTween barSlide = new() { Enabled = false };
    readonly PositionTween footSlide = new() { Enabled = false };
    readonly PositionTween listSlide = new() { Enabled = false };
    readonly SceneObject place = new("Lists");
    /// <summary>
    /// One list for each game, built in InitData on the first visit and kept for later ones.
    /// Reading lists[game] fails before InitData has run for that game.
    /// </summary>
    readonly Dictionary<RoomSelectionType, RoomList> lists = [];
    (string Language, RoomLists? Rooms) written;
    RoomSelectionType game = RoomSelectionType.Room8Ball;
    EnterType from;
    ExitType to;
    bool toShop;
    float asked;
    /// <summary>
    /// True from the start of a slide until AfterMoveIn or AfterMoveOut; ShowView does nothing
    /// meanwhile.
    /// </summary>
    bool moving;

    public RoomSelectionMenuController()
    {
        On = false;
        With = [new Panel()];
        bar.Back = GoBack;
        // Reads game when pressed, so the notice acts on whichever list is shown then.
        races.Clicked = room => lists[game].GoTo(room);
        DockButton mail = new("place_mail", Say.Mail, ReferenceManager.ShowReceivePostMenu);
        DockButton friends = new("place_friends", Say.Friends, ReferenceManager.ShowFriendMenu);
        DockButton ranking = new("place_ranking", Say.Ranking, ReferenceManager.ShowRankingMenu);
        DockButton shop = new("place_shop", Say.Shop, ReferenceManager.ShowShopMenu) { Clicked = GoToShop };
        // The tween sits on the parent of all lists, so one slide serves them all.
        place.Components = [listSlide];
        Children =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground", With = [new HitArea()] },
            new SceneObject("Middle") { Position = new Vector3(0f, 38f, 0f), Children = [place] },
            new SceneObject("Top") { Components = [barSlide], Children = [bar, races] },
            new SceneObject("Foot")
            {
                Components = [footSlide],
                Children = [information, new Dock(608, profile, mail, friends, ranking, shop) { At = new(304, -265) }],
            },
        ];
    }

    public override void Subscribe()
    {
        base.Subscribe();
        // Menus that are opened from here have to lie above this one.
        Object.Place = 0;
    }

    public override void Unsubscribe()
    {
        // A screen taken away in the middle of a slide could otherwise keep this set, and ShowView
        // would ignore later calls.
        moving = false;
        if (BackButtonManager.Verify) BackButtonManager.Instant.ActiveRoomSelectionMenu = false;
        base.Unsubscribe();
    }

    [Hears(nameof(ReferenceManager.OpenRoomSelectionMenu))]
    public void ShowView(RoomSelectionType selectionType, EnterType enterType)
    {
        // Nearby matches have no page in RoomPages.All and aren't shown here.
        if (moving || selectionType == RoomSelectionType.RoomClosePvP) return;
        (game, from) = (selectionType, enterType);
        BackButtonManager back = BackButtonManager.Instant;
        back.ActiveRoomSelectionMenu = true;
        // A new day may begin before the player returns to the home screen, with new daily gifts.
        QueueManager.loginBonus = true;
        // The way back from the shop, set in GoToShop, is used up once this screen opens again.
        if (back.PreviousMenu == this) (back.PreviousMenu, back.ReturnMenuName) = (null, "");
        base.ShowView();
    }

    /// <summary>Opens the last list again, for example on the way back from the shop.</summary>
    public override void ShowView() => ShowView(game, EnterType.MainLobby);

    /// <summary>Opens the list that has this room, and brings the room to the middle.</summary>
    public void ShowRoom(int room)
    {
        // Has to come first, since it switches game to the list used below. First throws if no
        // list contains the room, so callers must pass one that stands in a list.
        ShowView(RoomPages.All.First(page => page.Rooms.Exists(one => one.index == room)), EnterType.MainLobby);
        lists[game].GoTo(room);
    }

    [Hears(nameof(ReferenceManager.CloseRoomSelectionMenu))]
    void HideView(ExitType exit)
    {
        if (!IsActive) return;
        // Kept until AfterMoveOut, which runs after the slide and needs to know where to go.
        to = exit;
        HideView();
    }

    public override void GoBack() => HideView(ExitType.MainLobby);

    /// <summary>Opens the shop in place of the rooms. It leads back to them.</summary>
    [Hears(nameof(ReferenceManager.CloseRoomSelectionMenu_roomtype))]
    void GoToShop()
    {
        if (!IsActive) return;
        (BackButtonManager.Instant.PreviousMenu, BackButtonManager.Instant.ReturnMenuName) = (this, "RoomSelectionMenu");
        // Takes precedence over the exit type in AfterMoveOut, so the shop opens only once the
        // rooms have slid away.
        toShop = true;
        HideView(ExitType.MatchingMenu);
    }

    protected override void InitData()
    {
        profile.Sign = DrawnFaces.Of(NetData.Instant.GetMySerialID());
        MenuLink.Refresh(Object);
        // Set before the list opens, because Describe may then replace the general carom title
        // with that of the middle room's game.
        bar.Title.Text = Texts.Get(game.Title);
        information.ShowTip();
        // Must precede the lookup, or a list in the old language or with old rooms would be shown
        // again.
        ForgetOldLists();
        if (!lists.TryGetValue(game, out RoomList? list))
        {
            lists[game] = list = new RoomList(game.Rooms, Choose);
            // Has to be connected before Open, which reports the middle room and so fills the
            // information line.
            list.Focused += Describe;
            place.Children = [list];
        }

        // Lists of games visited earlier still exist, so all but the current one are switched off.
        foreach ((RoomSelectionType one, RoomList its) in lists) its.On = one == game;
        list.Open(from);
        races.Show(list.Rooms);
        Renew();
    }

    /// <summary>
    /// Runs on each opening and whenever menus are declared outdated. The data arrives later,
    /// through ShowPlayers and ShowRaces.
    /// </summary>
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        AskForPlayers();
        NetworkSession.Instant.On_rq_stage_event_list();
    }

    protected override void MoveInAnimation()
    {
        moving = true;
        TweenUtils.Set(listSlide, aside, Vector3.Zero, ListTime, Curve.EaseInOut);
        TweenUtils.Set(footSlide, below, Vector3.Zero, BarTime, Curve.EaseOut);
        TweenUtils.Set(barSlide, above, Vector3.Zero, BarTime, Curve.EaseOut);
        Arrive(listSlide);
    }

    protected override void AfterMoveIn()
    {
        moving = false;
        PopupManager.Instant.AllowInput();
        FirstVisit.Teach(game, lists[game].Foremost, static () => { });
    }

    protected override void ResetData() => BackButtonManager.Instant.ActiveRoomSelectionMenu = false;

    /// <summary>
    /// Starts from the current positions, not from zero, so that leaving during the slide in causes
    /// no jump. All three parts take ListTime here, so the bars are gone when the list is.
    /// </summary>
    protected override void MoveOutAnimation()
    {
        moving = true;
        TweenUtils.Set(listSlide, listSlide.Value, aside, ListTime, Curve.EaseInOut);
        TweenUtils.Set(footSlide, footSlide.Value, below, ListTime, Curve.EaseOut);
        TweenUtils.Set(barSlide, barSlide.Value, above, ListTime, Curve.EaseOut);
        Leave(listSlide);
    }

    protected override void AfterMoveOut()
    {
        moving = false;
        if (toShop) ReferenceManager.ShowShopMenu();
        else if (to == ExitType.MainLobby) ReferenceManager.ShowMainLobbyMenu();
        // Cleared for the next exit, which would otherwise lead to the shop even when the player
        // goes back to the lobby.
        toShop = false;
    }

    protected override void OnFrame()
    {
        // Counts from the last request, whoever made it, so a call from Renew also restarts the
        // wait. With an interval of 10, a request at 100 is followed by the next just after 110.
        if (IsActive && Clock.Game - asked > PAM.Instant.RoomInfoRefreshTime) AskForPlayers();
    }

    [Hears(nameof(ReferenceManager.StageListData))]
    void ShowPlayers(rs_stage_list message)
    {
        // Only the current list gets the message; hidden ones keep their state until they are
        // shown and a new message comes.
        if (IsActive) lists[game].ShowState(message);
    }

    [Hears(nameof(ReferenceManager.RaceEventData))]
    void ShowRaces()
    {
        if (!IsActive) return;
        // The player may be about to press a room, and a race there costs another fee.
        if (lists[game].LookForRaces()) Pointer.IgnorePresses();
        races.Show(lists[game].Rooms);
    }

    void Describe(BS_GAMETABLE room)
    {
        information.Show(room);
        // 3-cushion and 4-ball share one list.
        if (game == RoomSelectionType.Room3Cushion) bar.Title.Text = Texts.Get(RoomUtils.Is4Ball(room) ? Say.FourBall : Say.ThreeCushion);
    }

    void AskForPlayers()
    {
        asked = Clock.Game;
        NetworkSession.Instant.On_rq_stage_list();
    }

    /// <summary>Ignores a second press while the list slides away: it would register the player twice.</summary>
    void Choose(BS_GAMETABLE room)
    {
        // Entering the room is handed to Teach as the step to follow, whereas AfterMoveIn hands it
        // an empty one.
        if (IsActive) FirstVisit.Teach(game, room, () => RoomEntry.Choose(room));
    }

    /// <summary>Drops all lists if the language or the rooms have changed, as they may after another login.</summary>
    void ForgetOldLists()
    {
        // Both halves must match: a new language changes the texts on the cards, and a new table
        // changes the rooms behind them.
        if (written == (Texts.Language, TableUtil.Rooms)) return;
        written = (Texts.Language, TableUtil.Rooms);
        // Objects and dictionary are emptied together; an entry left behind would make InitData
        // reuse a destroyed list.
        place.DestroyChildren();
        lists.Clear();
    }
}
