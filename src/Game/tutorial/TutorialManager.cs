using SceneType = Felthaven.Game.App.Start.KWSceneManager.SceneType;

namespace Felthaven.Game.Tutorial;

/// <summary>
/// Leads a new player through his first steps, in the order that designers wrote down. He may always go another way: a step that points
/// at something that isn't there is left out, and whoever leaves the tutorial's table goes on with the next chapter.
/// </summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    /// <summary>Chapters that menus start later on.</summary>
    const int SlotChapter = 5, CharChapter = 9;
    const string ChapterKey = "TutorialChapter";
    const float Breath = 0.3f;

    bool once = true;

    /// <summary>The present step is over, and the next one on its way.</summary>
    bool ended;

    /// <summary>Screens that are done, while the tutorial has not come to their steps.</summary>
    int customEnds;
    Dictionary<int, BS_TUTORIAL[]> tableData = [];
    BS_TUTORIAL currentTutorialData;
    TutorialOverlay overlay = null!;

    static TutorialManager() => Stage.Ended += static () => IsTutorialMode = IsTutorialClear = IsTutorialSlotClear = false;

    /// <summary>A step is being shown.</summary>
    public static bool IsTutorialMode { get; set; }

    /// <summary>The player has been through it, as the account knows.</summary>
    public static bool IsTutorialClear { get; set; }

    /// <summary>The same for the slot machine's.</summary>
    public static bool IsTutorialSlotClear { get; set; }

    /// <summary>Place in the chapter, from 0. After a restart the chapter begins anew.</summary>
    public int CurrentStep { get; private set; }

    public static int CurrentChapter
    {
        get => PrefsX.GetInt(ChapterKey, 1);
        private set => PrefsX.SetInt(ChapterKey, value);
    }

    BS_TUTORIAL[] Chapter => tableData.GetValueOrDefault(CurrentChapter) ?? [];

    /// <summary>Reads the steps and gets ready to show them.</summary>
    public void Initialize()
    {
        if (!once) return;
        once = false;
        tableData = TutorialSteps.Load();
        SceneObject root = AssetObject.CreateSceneObject(TutorialOverlay.Template)!;
        AssetObject.DontDestroyOnLoad(root);
        overlay = root.Below<TutorialOverlay>(inactiveToo: true)!;
        overlay.Answered = () => EndBoxed(overlay.HideMessage);
        overlay.DarkPressed = PressDark;
        lesson = new TableLesson(overlay, CustomTutorialEnd);
    }

    /// <summary>For a new player after the login. False where there is nothing to show him.</summary>
    public bool StartMainTutorial()
    {
        Initialize();
        // Somebody else at this machine may have left one of the later chapters.
        if (CurrentChapter >= SlotChapter) CurrentChapter = 1;
        BeginAction();
        return IsTutorialMode;
    }

    public void StartSlotTutorial() => StartExtra(SlotChapter);

    public void StartCharTutorial() => StartExtra(CharChapter);

    /// <summary>The menu that teaches something has closed. Nobody can follow it any more.</summary>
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

    /// <summary>A screen has done what its step was for. Where that step is still to come, it ends as soon as it begins.</summary>
    public void CustomTutorialEnd()
    {
        if (currentTutorialData.index > 0) customEnds++;
    }

    /// <summary>The player has seen it all. The next one at this machine begins at the beginning.</summary>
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
        if (KWSceneManager.Instant.isEqualCurrent(SceneType.TitleScene))
        {
            BreakOff();
            return;
        }

        overlay.IsAside = IsBusyElsewhere;
        if (ended) return;
        if (currentTutorialData.actionType == BS_TUTORIAL.Type.Custom) WatchScreen();
        else if (IsPointing) Point();
    }

    /// <summary>The player reads something that has opened over the tutorial.</summary>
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

    /// <summary>The line was lost, or the player signs in anew: the chapter begins again in the next lobby.</summary>
    void BreakOff()
    {
        CancelCall(ActionStart);
        overlay.Clear();
        IsTutorialMode = false;
        (CurrentStep, customEnds, currentTutorialData) = (0, 0, default);
    }
}
