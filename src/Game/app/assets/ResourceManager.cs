namespace Felthaven.Game.App.Assets;

/// <summary>
/// Builds the lobby's menus ahead of time, while the first screens show: at most one a frame, with a pause after each that depends on how
/// long it took. The menus last for the whole run, and each lobby uses them again.
/// </summary>
public sealed class ResourceManager : MonoSingleton<ResourceManager>
{
    const float DefaultWaitTime = 0.1f;
    const float ButtonClickWaitTime = 0.4f;
    const float UIShowHideWaitTime = 0.3f;

    /// <summary>How long the pause after a menu is, as a share of the time that building it took.</summary>
    const float CostShare = 0.2f;

    readonly Queue<string> reserved = [];
    readonly Dictionary<string, PreloadUnitAtomic> cache = [];
    SceneObject preloadParent = null!;
    RegWaitTimeUnit? regWaitUnit;
    float scheduleTimer;
    float waitTime = 0.2f;

    /// <summary>Reasons for a longer pause between two menus.</summary>
    public enum WaitTimeType
    {
        /// <summary>Buttons can be pressed, and building a menu just then would delay what they do.</summary>
        ButtonClick,

        /// <summary>Something on the screen slides in or out, and building a menu just then would make it jerk.</summary>
        UIShowHide,
    }

    /// <summary>Whether all menus are built; the lobby doesn't open before.</summary>
    public bool isPreloadFinish { get; private set; }

    /// <summary>All menus that are built so far.</summary>
    public IEnumerable<PreloadUnitAtomic> BuiltMenus => cache.Values;

    public bool Initialize()
    {
        preloadParent = AssetObject.NewSceneObject("PreloadParent", Object);
        foreach (string path in MenuList.Paths)
        {
            if (!path.StartsWith(MenuList.Places, StringComparison.Ordinal)) AddPreloadData(path);
        }

        return true;
    }

    /// <summary>Builds only these menus from now on, for a lobby that has menus of its own.</summary>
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
    /// Builds all menus again after a change of language or server, since a menu writes its fixed texts only once. Those that are in the
    /// lobby end with it.
    /// </summary>
    public void MakeAnew()
    {
        foreach (PreloadUnitAtomic unit in cache.Values) AddPreloadData(unit.path);
        cache.Clear();
        preloadParent.DestroyChildren();
    }

    /// <summary>Finds a menu by the last part of its path. Null while it isn't built.</summary>
    public SceneObject? FindPreloadObject(string template) => cache.TryGetValue(template, out PreloadUnitAtomic? unit) ? unit.obj : null;

    /// <summary>Builds the remaining menus at once, for a lobby that is opened without the screens before it.</summary>
    public void FinishNow()
    {
        // Menus are destroyed with their scene if it was changed without the scene manager.
        foreach (PreloadUnitAtomic unit in cache.Values.Where(static unit => !unit.obj.IsAlive()).ToArray())
        {
            cache.Remove(unit.obj.Name);
            AddPreloadData(unit.path);
        }

        while (reserved.TryDequeue(out string? path)) Make(path);
        isPreloadFinish = true;
    }

    /// <summary>
    /// Makes the pauses between menus longer: with <paramref name="autoDestroy"/> only for a moment, otherwise until
    /// UnRegisterScheduleWaitTime is called.
    /// </summary>
    public void RegisterScheduleWaitTime(WaitTimeType type, bool autoDestroy) =>
        regWaitUnit = new RegWaitTimeUnit(autoDestroy, type == WaitTimeType.ButtonClick ? ButtonClickWaitTime : UIShowHideWaitTime);

    public void UnRegisterScheduleWaitTime()
    {
        regWaitUnit = null;
        waitTime = DefaultWaitTime;
    }

    /// <summary>
    /// Called right after a scene change was requested. The old scene still exists, and its menus mustn't be destroyed with it.
    /// </summary>
    public void ChangeScene(KWSceneManager.SceneType scene)
    {
        if (scene != KWSceneManager.SceneType.LobbyScene2) Run(KeepMenus());
    }

    /// <summary>
    /// Whether to unload unused resources before this scene opens. In the lobby most of what a match has loaded is useless.
    /// </summary>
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

    /// <summary>
    /// Takes the menus out of the old scene only after its last picture is drawn, since that stays visible until the new scene is built.
    /// </summary>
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
