using Felthaven.Game.News.Events;

namespace Felthaven.Game.Lobby.Home;

/// <summary>
/// Opens pop-ups one after the other after a login or a match. Each pop-up opens the next one when it closes. Steps without a pop-up have
/// to do that as well: until the last greeting the lobby takes no input.
/// </summary>
public static class QueueManager
{
    static readonly Queue<Action> afterLogin = [], afterMatch = [], afterSingleMission = [];

    static bool levelUp, friendReverse, singleMissionReward;

    static QueueManager() => MenuModels.Forgotten += static () =>
    {
        levelUp = friendReverse = singleMissionReward = DailyReward = SeasonEnd = loginBonus = false;
        foreach (Queue<Action> steps in new[] { afterLogin, afterMatch, afterSingleMission }) steps.Clear();
    };

    /// <summary>Whether the day's ranking has brought a reward, which the menu for rankings shows.</summary>
    public static bool DailyReward { get; private set; }

    /// <summary>Whether a season has ended, which the menu for rankings shows.</summary>
    public static bool SeasonEnd { get; private set; }

    /// <summary>Whether the home screen has to look for daily gifts again when it next opens.</summary>
    public static bool loginBonus { get; set; }

    public static void QueueLevelUp() => levelUp = true;

    public static void QueueFriendReverse() => friendReverse = true;

    public static void QueueSingleMissionReward() => singleMissionReward = true;

    public static void QueueDailyReward() => DailyReward = true;

    public static void QueueDailyReward_Init() => DailyReward = false;

    public static void QueueSeasonEnd() => SeasonEnd = true;

    public static void QueueSeasonEnd_Init() => SeasonEnd = false;

    public static void IterateAfterLoginQueue() => Next(afterLogin);

    public static void IterateAfterMatchQueue() => Next(afterMatch);

    /// <summary>Adds a step that follows the pop-ups that are already waiting.</summary>
    public static void AddAfterMatch(Action step) => afterMatch.Enqueue(step);

    public static void IterateAfterSingleMissionQueue() => Next(afterSingleMission);

    public static void IterateAfterLoginQueueClear() => afterLogin.Clear();

    public static void AddAfterLoginQueueStack(Action step) => afterLogin.Enqueue(step);

    /// <param name="news">Shown before all greetings; "" for none.</param>
    /// <param name="isCupWon">Whether the news is a won cup, which is then celebrated.</param>
    public static void AfterLogin(string news = "", bool isCupWon = false)
    {
        ReferenceManager.SetMainLobbyBlockInput(true);
        afterLogin.Clear();
        if (news != "") afterLogin.Enqueue(() => ShowBox(news));
        if (isCupWon) afterLogin.Enqueue(CelebrateCup);
        if (TutorialManager.IsTutorialClear) Greet();
        Do(static () => ReferenceManager.SetMainLobbyBlockInput(false));
        if (TutorialManager.IsTutorialClear)
        {
            if (NetData.Instant.linkKeyValue is { Length: > 0 } link) Do(() => NetworkSession.Instant.On_rq_set_installlink(link));
            Do(StoreReceipts.Instant.OnRqConfirmInApp);
            // A chest that the connection kept closed opens during the login, before there is a home screen to show it.
            if (ChestModel.Instant.IsUnseen) Do(ReferenceManager.ShowObtainChestFXPopup);
        }
        else if (!DebuggingOptions.TurnTutorialOff)
        {
            afterLogin.Enqueue(BeginTutorial);
        }

        Do(MainLobbyModel.CheckAdwords7Days);

        Next(afterLogin);
    }

    public static void AfterMatch()
    {
        afterMatch.Clear();
        // The result comes before all news, which follows when the player asks for a rematch or returns to the home screen.
        bool resultFirst = LobbyFlowManager.IsResultOfOneMatchDue;
        if (resultFirst) afterMatch.Enqueue(LobbyFlowManager.SortAfterMatch);
        // While a series or a cup goes on, the news waits for its end.
        if (GlobalGameData.Instant.matchType != MatchType.AllIn && !Cup.GoesOn) AddNews();
        if (!resultFirst) afterMatch.Enqueue(LobbyFlowManager.SortAfterMatch);
        Next(afterMatch);
    }

    /// <summary>Shows the news of the last match, if the player hasn't read it yet.</summary>
    public static void ShowNews()
    {
        AddNews();
        Next(afterMatch);
    }

    /// <summary>Adds the news of a match: a new level, and friends whom the player has overtaken.</summary>
    static void AddNews()
    {
        if (levelUp)
        {
            PrefsX.SetBool("LEVEL_UP_POPUP_SHOW", true);
            afterMatch.Enqueue(static () => Open(ReferenceManager.ShowLevelUpPopup, IterateAfterMatchQueue));
        }

        if (friendReverse) afterMatch.Enqueue(static () => Open(ReferenceManager.ShowFriendReversePopup, IterateAfterMatchQueue));
        levelUp = friendReverse = false;
    }

    public static void AfterSingleMission()
    {
        afterSingleMission.Clear();
        if (singleMissionReward) afterSingleMission.Enqueue(ReferenceManager.ShowSingleMissionRewardPopup);
        singleMissionReward = false;
        Next(afterSingleMission);
    }

    /// <summary>The tutorial itself goes on with the queue once it has come back to the lobby.</summary>
    static void BeginTutorial()
    {
        if (!TutorialManager.Instant.StartMainTutorial()) Next(afterLogin);
    }

    static void Greet()
    {
        const float AfterNews = 0.15f, Alone = 0.5f;
        float wait = afterLogin.Count > 0 ? AfterNews : Alone;
        afterLogin.Enqueue(() => ReferenceManager.StartCheckAttendance(wait));
        if (EventPageFullPopupModel.Instant.EventPages.Any(static page => !page.DoNotShow))
            afterLogin.Enqueue(static () => Open(ReferenceManager.ShowMultiEventPagePopup, IterateAfterLoginQueue));
        if (GoodsSaleManager.isEventPackageAvailable)
            afterLogin.Enqueue(static () => Open(ReferenceManager.ShowEventPurchasePopup, IterateAfterLoginQueue));
        if (ClubRoomBattleModel.Instant.newSeasonNotice)
            afterLogin.Enqueue(static () => Open(ReferenceManager.ShowClubRoomBallteNoticePopup, IterateAfterLoginQueue));
    }

    static void ShowBox(string news)
    {
        if (PopupManager.Instant.AddMsgBoxOk(IterateAfterLoginQueue, news, Wording.OK) == null) Next(afterLogin);
    }

    /// <summary>Celebrates a cup that the player has won while away. The game doesn't know how much the prize was.</summary>
    static void CelebrateCup()
    {
        if (MissedEnd.LastCup is { } cup && UIControllerManager.Find<CupWonPopup>() is { } celebration)
            celebration.Show(cup.game_RoomName, won: 0, then: IterateAfterLoginQueue);
        else Next(afterLogin);
    }

    /// <summary>Goes straight on if the pop-up doesn't exist, since it couldn't open the next one.</summary>
    static void Open(Action open, Action next)
    {
        if (ReferenceManager.IsHeard(open)) open();
        else next();
    }

    static void Do(Action work) => afterLogin.Enqueue(() =>
    {
        work();
        Next(afterLogin);
    });

    static void Next(Queue<Action> steps)
    {
        if (steps.TryDequeue(out Action? step)) step();
    }
}
