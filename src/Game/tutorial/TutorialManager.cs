using SceneType = Felthaven.Game.App.Start.KWSceneManager.SceneType;

namespace Felthaven.Game.Tutorial;

/// <summary>
/// Leads new players through their first steps, in the order of a table that designers write. Players may go another way: a step whose
/// target is missing is skipped, and leaving the tutorial's table leads to the next chapter.
/// </summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    /// <summary>Chapters that menus start later.</summary>
    const int SlotChapter = 5, CharChapter = 9;
    const string ChapterKey = "TutorialChapter";
    const float Breath = 0.3f;

    bool once = true;

    /// <summary>Whether the current step has ended, and the next one hasn't begun yet.</summary>
    bool ended;

    /// <summary>Number of tasks that the player has done, but whose steps haven't ended yet.</summary>
    int customEnds;
    Dictionary<int, BS_TUTORIAL[]> tableData = [];
    BS_TUTORIAL currentTutorialData;
    TutorialOverlay overlay = null!;

    static TutorialManager() => Stage.Ended += static () => IsTutorialMode = IsTutorialClear = IsTutorialSlotClear = false;

    /// <summary>Whether the tutorial is running.</summary>
    public static bool IsTutorialMode { get; set; }

    /// <summary>Whether the account has finished the tutorial.</summary>
    public static bool IsTutorialClear { get; set; }

    /// <summary>Whether the account has finished the slot machine's tutorial.</summary>
    public static bool IsTutorialSlotClear { get; set; }

    /// <summary>Index of the step in its chapter. After a restart of the game the chapter begins again.</summary>
    public int CurrentStep { get; private set; }

    public static int CurrentChapter
    {
        get => PrefsX.GetInt(ChapterKey, 1);
        private set => PrefsX.SetInt(ChapterKey, value);
    }

    BS_TUTORIAL[] Chapter => tableData.GetValueOrDefault(CurrentChapter) ?? [];

    /// <summary>Reads the steps and creates what shows them.</summary>
    public void Initialize()
    {
        // Loaded each time, since the player may have gone on to another server, which has its own steps.
        tableData = TutorialSteps.Load();
        if (!once) return;
        once = false;
        SceneObject root = AssetObject.CreateSceneObject(TutorialOverlay.Template)!;
        AssetObject.DontDestroyOnLoad(root);
        overlay = root.GetInChildren<TutorialOverlay>(inactiveToo: true)!;
        overlay.Answered = () => EndBoxed(overlay.HideMessage);
        overlay.DarkPressed = PressDark;
        lesson = new TableLesson(overlay, CustomTutorialEnd);
    }

    /// <summary>Called after a new player's login. False if there is nothing to show.</summary>
    public bool StartMainTutorial()
    {
        Initialize();
        // Another player on this machine may have stopped in a later chapter.
        if (CurrentChapter >= SlotChapter) CurrentChapter = 1;
        BeginAction();
        return IsTutorialMode;
    }

    public void StartSlotTutorial() => StartExtra(SlotChapter);

    public void StartCharTutorial() => StartExtra(CharChapter);

    /// <summary>Called when a menu closes: ends the tutorial that the menu has started, if there is one.</summary>
    public static void LeaveMenu()
    {
        if (!Verify || !IsTutorialMode || CurrentChapter < SlotChapter) return;
        Instant.overlay.Clear();
        Instant.TutorialEndProcess();
    }

    public void BeginAction()
    {
        if (CurrentStep >= Chapter.Length) return;
        IsTutorialMode = true;
        ActionStart();
    }

    /// <summary>Called when the player has done a step's task. If that step is still to come, it ends as soon as it begins.</summary>
    public void CustomTutorialEnd()
    {
        if (currentTutorialData.index > 0) customEnds++;
    }

    /// <summary>Ends the tutorial, and counts it as finished. The next new player on this machine starts with the first chapter.</summary>
    public void TutorialEndProcess()
    {
        IsTutorialClear = true;
        IsTutorialMode = false;
        CurrentChapter = 1;
        if (!once) overlay.Object.Root.Destroy();
        Object.Destroy();
    }

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        if (!IsTutorialMode || once) return;
        if (KWSceneManager.Instant.CurrScene is SceneType.SplashScene or SceneType.TitleScene)
        {
            BreakOff();
            return;
        }

        overlay.IsAside = IsBusyElsewhere;
        if (ended) return;
        if (currentTutorialData.actionType == BS_TUTORIAL.Type.Custom) WatchScreen();
        else if (IsPointing) Point();
    }

    /// <summary>Whether a pop-up or one of the match's menus is open over the tutorial.</summary>
    static bool IsBusyElsewhere => BackButtonManager.Instant.ActivePopups.Count > 0 || InGameUI.Instant is { HasOpenMenu: true };

    internal void StartExtra(int chapter)
    {
        Initialize();
        CurrentChapter = chapter;
        CurrentStep = customEnds = 0;
        BeginAction();
    }

    void ActionStart()
    {
        ended = false;
        currentTutorialData = CurrentStep < Chapter.Length ? Chapter[CurrentStep] : default;
        if (currentTutorialData.index > 0) ActionTutorial(currentTutorialData);
    }

    void ActionEnd(float delay = Breath)
    {
        if (ended) return;
        ended = true;
        CurrentStep++;
        if (CurrentStep < Chapter.Length || OpenNextChapter())
        {
            CallLater(ActionStart, delay);
            return;
        }

        TutorialEndProcess();
        if (NetData.Instant.linkKeyValue is { Length: > 0 } link) NetworkSession.Instant.On_rq_set_installlink(link);
    }

    bool OpenNextChapter()
    {
        if (!tableData.ContainsKey(CurrentChapter + 1)) return false;
        CurrentChapter++;
        CurrentStep = 0;
        return true;
    }

    /// <summary>Called before another login, as after a lost connection: the chapter begins again in the next lobby.</summary>
    void BreakOff()
    {
        CancelCall(ActionStart);
        overlay.Clear();
        IsTutorialMode = false;
        (CurrentStep, customEnds, currentTutorialData) = (0, 0, default);
    }
}
