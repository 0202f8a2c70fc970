using Felthaven.Game.News.Events;

namespace Felthaven.Game.Lobby.Home;

/// <summary>
/// The pop-ups that greet the player, one after the other. Whoever belongs to a queue moves it on as he closes; steps that open
/// nothing do so themselves, for the lobby takes no touch before the last greeting.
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

    /// <summary>Rewards of the day's ranking; the ranking shows them.</summary>
    public static bool DailyReward { get; private set; }

    /// <summary>A season's end, which the ranking shows.</summary>
    public static bool SeasonEnd { get; private set; }

    /// <summary>The next home screen looks again for stamps to take.</summary>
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

    /// <summary>Behind all pop-ups that the match has brought.</summary>
    public static void AddAfterMatch(Action step) => afterMatch.Enqueue(step);

    public static void IterateAfterSingleMissionQueue() => Next(afterSingleMission);

    public static void IterateAfterLoginQueueClear() => afterLogin.Clear();

    public static void AddAfterLoginQueueStack(Action step) => afterLogin.Enqueue(step);

    /// <param name="news">What comes before all greetings, if anything.</param>
    public static void AfterLogin(string news = "")
    {
        ReferenceManager.SetMainLobbyBlockInput(true);
        afterLogin.Clear();
        if (news != "") afterLogin.Enqueue(() => Tell(news));
        if (TutorialManager.IsTutorialClear) Greet();
        Do(static () => ReferenceManager.SetMainLobbyBlockInput(false));
        if (TutorialManager.IsTutorialClear)
        {
            if (NetData.Instant.linkKeyValue is { Length: > 0 } link) Do(() => NetworkSession.Instant.On_rq_set_installlink(link));
            Do(StoreReceipts.Instant.OnRqConfirmInApp);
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
        // How it ended comes before all that it brought: the result moves the queue on once its coins have rolled.
        bool resultFirst = LobbyFlowManager.IsResultOfOneMatchDue;
        if (resultFirst) afterMatch.Enqueue(LobbyFlowManager.SortAfterMatch);
        // A series or a cup goes on: what is owed waits for its end.
        if (GlobalGameData.Instant.matchType != MatchType.AllIn && !Cup.GoesOn) AddNews();
        if (!resultFirst) afterMatch.Enqueue(LobbyFlowManager.SortAfterMatch);
        Next(afterMatch);
    }

    /// <summary>What the last match has brought besides, if the player hasn't read it yet.</summary>
    public static void TellNews()
    {
        AddNews();
        Next(afterMatch);
    }

    /// <summary>A new level, and friends who have been overtaken.</summary>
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

    /// <summary>It moves the queue on when it has come back to the lobby.</summary>
    static void BeginTutorial()
    {
        if (!TutorialManager.Instant.StartMainTutorial()) Next(afterLogin);
    }

    static void Greet()
    {
        const float AfterPopups = 0.15f, Alone = 0.5f;
        if (EventPageFullPopupModel.Instant.EventPages.Any(static page => !page.DoNotShow))
            afterLogin.Enqueue(static () => Open(ReferenceManager.ShowMultiEventPagePopup, IterateAfterLoginQueue));
        if (GoodsSaleManager.isEventPackageAvailable)
            afterLogin.Enqueue(static () => Open(ReferenceManager.ShowEventPurchasePopup, IterateAfterLoginQueue));
        float wait = afterLogin.Count > 0 ? AfterPopups : Alone;
        afterLogin.Enqueue(() => ReferenceManager.StartCheckAttendance(wait));
        loginBonus = false;
        if (ClubRoomBattleModel.Instant.newSeasonNotice)
            afterLogin.Enqueue(static () => Open(ReferenceManager.ShowClubRoomBallteNoticePopup, IterateAfterLoginQueue));
    }

    static void Tell(string news)
    {
        if (PopupManager.Instant.AddMsgBoxOk(IterateAfterLoginQueue, news, Wording.OK) == null) Next(afterLogin);
    }

    /// <summary>Nobody would move the queue on for a pop-up that doesn't exist.</summary>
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
