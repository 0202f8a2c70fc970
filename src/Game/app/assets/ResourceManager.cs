namespace Felthaven.Game.App.Assets;

/// <summary>
/// Makes the lobby's menus ahead, while the first screens still show: one a frame, with pauses that follow their cost. They
/// live for the run: a lobby takes them, and gets them back when it ends.
/// </summary>
public sealed class ResourceManager : MonoSingleton<ResourceManager>
{
    const float DefaultWaitTime = 0.1f;
    const float ButtonClickWaitTime = 0.4f;
    const float UIShowHideWaitTime = 0.3f;

    /// <summary>Part of a menu's cost that the pause after it lasts.</summary>
    const float CostShare = 0.2f;

    readonly Queue<string> reserved = [];
    readonly Dictionary<string, PreloadUnitAtomic> cache = [];
    SceneObject preloadParent = null!;
    RegWaitTimeUnit? regWaitUnit;
    float scheduleTimer;
    float waitTime = 0.2f;

    /// <summary>What a pause is for.</summary>
    public enum WaitTimeType
    {
        /// <summary>Buttons can be pressed and have to answer at once.</summary>
        ButtonClick,

        /// <summary>Something moves in or out.</summary>
        UIShowHide,
    }

    /// <summary>Nothing is left to make; only then may the lobby open.</summary>
    public bool isPreloadFinish { get; private set; }

    /// <summary>All that have been made so far, by their paths.</summary>
    public IEnumerable<PreloadUnitAtomic> Made => cache.Values;

    public bool Initialize()
    {
        preloadParent = AssetObject.NewSceneObject("PreloadParent", Object);
        foreach (string path in MenuList.Paths)
        {
            if (!path.StartsWith(MenuList.Places, StringComparison.Ordinal)) AddPreloadData(path);
        }

        return true;
    }

    /// <summary>For a lobby with menus of its own: what is left to make is this, and none of the game's.</summary>
    public void MakeOnly(IEnumerable<string> paths)
    {
        reserved.Clear();
        foreach (string path in paths) AddPreloadData(path);
    }

    public void AddPreloadData(string path)
    {
        reserved.Enqueue(path);
        isPreloadFinish = false;
    }

    /// <summary>
    /// For another language: a menu writes its fixed texts once, so each is made again. Those that stand go with their lobby.
    /// </summary>
    public void MakeAnew()
    {
        foreach (PreloadUnitAtomic unit in cache.Values) AddPreloadData(unit.path);
        cache.Clear();
    }

    /// <summary>By the last part of its path. Null while it hasn't been made.</summary>
    public SceneObject? FindPreloadObject(string template) => cache.TryGetValue(template, out PreloadUnitAtomic? unit) ? unit.obj : null;

    /// <summary>Makes at once what is left, for a lobby that is opened without the screens before it.</summary>
    public void FinishNow()
    {
        // A scene that was left without the scene manager's knowledge took its menus along.
        foreach (PreloadUnitAtomic unit in cache.Values.Where(static unit => !unit.obj.IsAlive()).ToArray())
        {
            cache.Remove(unit.obj.Name);
            AddPreloadData(unit.path);
        }

        while (reserved.TryDequeue(out string? path)) Make(path);
        isPreloadFinish = true;
    }

    /// <summary>Holds the making back. With <paramref name="autoDestroy"/> once, else until it is taken back.</summary>
    public void RegisterScheduleWaitTime(WaitTimeType type, bool autoDestroy) =>
        regWaitUnit = new RegWaitTimeUnit(autoDestroy, type == WaitTimeType.ButtonClick ? ButtonClickWaitTime : UIShowHideWaitTime);

    public void UnRegisterScheduleWaitTime()
    {
        regWaitUnit = null;
        waitTime = DefaultWaitTime;
    }

    /// <summary>Right after a change was asked for: the old scene still stands, and must not take the menus with it.</summary>
    public void ChangeScene(KWSceneManager.SceneType scene)
    {
        if (scene != KWSceneManager.SceneType.LobbyScene2) Run(KeepMenus());
    }

    /// <summary>After a match, when the lobby comes back, most of what was loaded is of no more use.</summary>
    public bool isResourceUnloadUnusedAssets(KWSceneManager.SceneType scene) => scene == KWSceneManager.SceneType.LobbyScene2;

    public void CalcWaitTime(TimeSpan cost) => waitTime = MathF.Min((float)cost.TotalSeconds * CostShare, DefaultWaitTime);

    protected override void OnFrame()
    {
        if (isPreloadFinish) return;
        if (reserved.Count > 0)
        {
            if (MustWait(Clock.Delta)) return;
            TimeSpan before = Clock.Source.Running;
            Make(reserved.Dequeue());
            CalcWaitTime(Clock.Source.Running - before);
            scheduleTimer = 0f;
        }

        isPreloadFinish = reserved.Count == 0;
    }

    bool MustWait(float elapsed)
    {
        if (regWaitUnit is { } unit)
        {
            waitTime = unit.WaitTime;
            if (unit.AutoDestroy && (unit.CurrTime += elapsed) >= unit.WaitTime)
            {
                UnRegisterScheduleWaitTime();
                return false;
            }
        }

        scheduleTimer += elapsed;
        return scheduleTimer < waitTime;
    }

    void Make(string path)
    {
        if (AssetObject.CreateSceneObject(path) is not { } made || cache.ContainsKey(made.Name)) return;
        made.AttachTo(preloadParent, keepPose: false);
        made.On = false;
        cache.Add(made.Name, new PreloadUnitAtomic(path, made));
    }

    /// <summary>The old scene's last picture stays while the new one is made, so the menus are still in it.</summary>
    IEnumerator<Wait> KeepMenus()
    {
        yield return Wait.EndOfFrame;
        foreach (PreloadUnitAtomic unit in cache.Values)
        {
            unit.obj.On = false;
            unit.obj.AttachTo(preloadParent, keepPose: false);
        }
    }

    sealed class RegWaitTimeUnit(bool autoDestroy, float waitTime)
    {
        public bool AutoDestroy { get; } = autoDestroy;

        public float WaitTime { get; } = waitTime;

        public float CurrTime { get; set; }
    }
}
