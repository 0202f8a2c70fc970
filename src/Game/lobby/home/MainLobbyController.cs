using Felthaven.Game.Rewards.Daily;

namespace Felthaven.Game.Lobby.Home;

/// <summary>The home screen: four bars that slide in and out together.</summary>
public sealed partial class MainLobbyController : Controller
{
    readonly CenterLobbyController centre = new();
    readonly LobbyMenuController[] allMovingMenus;
    readonly Slab blocker = new() { Name = "InputBlock", Size = (Screen.UnitsWide, Screen.UnitsHigh), With = [new HitArea()], On = false };

    public MainLobbyController()
    {
        Name = "Home";
        With = [new Panel()];
        allMovingMenus = [new LeftTopLobbyController(), new MoneyLobbyController(), centre, new BottomLobbyController(centre.QueueNewMenu)];
        Children = [.. allMovingMenus, new LobbyTicker { At = new(0f, -342f) }, new Announcements(), blocker];
    }

    /// <summary>Opens a menu that takes the place of the home screen, or of the menus that cover it.</summary>
    public static void LeaveFor(Action open)
    {
        if (BackButtonManager.Instant.ActiveMenus.Count > 0) BackButtonManager.Instant.Run(CloseMenusFor(open));
        else UIControllerManager.Find<MainLobbyController>()?.centre.QueueNewMenu(open);
    }

    /// <summary>The home screen subscribes after all other menus, so from here on they can be opened.</summary>
    public override void Subscribe()
    {
        base.Subscribe();
        PopupManager.Instant.HideLoadingScreen();
        BackButtonManager.Instant.Reset();
        AskServer();
        LobbyFlowManager.StartContextUI();
        if (!MainLobbyModel.Instant.RaceAnnouncementQueued) return;
        MainLobbyModel.Instant.RaceAnnouncementQueued = false;
        PopupManager.Instant.AddRaceAnnouncementMsg();
    }

    public override void Unsubscribe()
    {
        base.Unsubscribe();
        blocker.On = false;
        // The shop's pop-up opens again for players who return from the shop, but not after a match.
        UIDefine.isShopFlowPopup = false;
    }

    protected override void InitData()
    {
        GoodsSaleManager.Instant.RequestFirstSaleData();
        MenuLink.Refresh(Object);
        foreach (LobbyMenuController bar in allMovingMenus) bar.ShowView();
        if (UIDefine.isShopFlowPopup) ReferenceManager.ShowShopDetailPopup();
    }

    protected override void ResetData()
    {
        // The server's answer may open a menu while the player is pressing a button here, which would open another one.
        if (Pointer.Touched?.GetInParents<MainLobbyController>() == this) Pointer.LetGo();
        foreach (LobbyMenuController bar in allMovingMenus) bar.HideView();
    }

    /// <summary>Does nothing: each bar slides out and hides by itself.</summary>
    protected override void MoveOutAnimation() { }

    [Hears(nameof(ReferenceManager.OpenMainLobbyMenu))]
    void Open()
    {
        if (IsActive || BackButtonManager.Instant.EnterFriendMatch) return;
        ShowView();
        ReviewQuestion.AskAfterWin();
        QueueManager.ShowNews();
        if (TutorialManager.IsTutorialClear && QueueManager.loginBonus) ReferenceManager.StartCheckAttendance(0.25f);
        ReferenceManager.LobbyAlarmChange();
    }

    [Hears(nameof(ReferenceManager.CloseMainLobbyMenu))]
    void Close()
    {
        if (IsActive) HideView();
    }

    /// <summary>Called after each login. While the connection was lost, a day with new missions may have begun, or a race ended.</summary>
    [Hears] void OnSignedIn(rs_pvp_rejoinable_match message) => AskForMissionsAndRaces();

    [Hears(nameof(ReferenceManager.MainLobbyBlockInput))] void BlockInput(bool active) => blocker.On = active;

    /// <summary>Shows the daily gifts after this time if the player can collect one. Their pop-up then opens the next greeting.</summary>
    [Hears(nameof(ReferenceManager.CheckAttendance))]
    void CheckAttendance(float seconds) => CallLater(ShowStamps, seconds);

    void ShowStamps()
    {
        if (NetData.Instant.LoginBonusData.Verify) UIControllerManager.Find<LoginBonusAniController>()!.Greet();
        else QueueManager.IterateAfterLoginQueue();
    }

    static IEnumerator<Wait> CloseMenusFor(Action open)
    {
        BackButtonManager.Instant.CloseAllActive();
        yield return Wait.Until(static () => !BackButtonManager.Instant.CloseMenuLoop);
        open();
    }

    static void AskServer()
    {
        NetworkSession session = NetworkSession.Instant;
        session.On_rq_post_count();
        session.On_rq_my_league_status();
        session.On_rq_stage_list();
        session.On_rq_load_mission_stages(1);
        AskForMissionsAndRaces();
        session.On_rq_user_info(NetData.Instant.AccountProfile.account.serialID);
        session.On_rq_char_load();
        // With the ranking from before the next match, the game can tell which friends the player overtakes in it.
        RankingMenuModel.Instant.RequestRankData(RankType.FRIEND);
    }

    static void AskForMissionsAndRaces()
    {
        const int DailyMissions = 1, LevelRewards = 2;
        NetworkSession session = NetworkSession.Instant;
        session.On_rq_mission_status(LevelRewards);
        session.On_rq_mission_status(DailyMissions);
        session.On_rq_stage_event_list();
    }
}
