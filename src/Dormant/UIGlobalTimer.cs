// Dormant until several menus show one countdown.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Countdowns by name, in whole seconds of real time. Each second, a timer calls its callbacks with the time left:
/// <code>
/// UIGlobalTimer.Instant.RegisterTimer("offer", 90, repeat: false);
/// UIGlobalTimer.Instant.AddCallBack("offer", ShowTimeLeft);
/// </code>
/// </summary>
public sealed class UIGlobalTimer : MonoSingleton<UIGlobalTimer>
{
    static readonly TimeSpan second = TimeSpan.FromSeconds(1);

    readonly List<TimerStruct> timers = [];

    public delegate void TimerCallbackDelegate(TimeSpan left);

    /// <summary>Called with the name of each timer that has ended. Repeating timers don't end.</summary>
    public Action<string>? UIGlobalTimerFinish { get; set; }

    /// <summary>Replaces an earlier timer of the same name, whose callbacks are lost.</summary>
    public void RegisterTimer(string name, int seconds, bool repeat)
    {
        UnRegisterTimer(name);
        timers.Add(new TimerStruct(name, seconds, repeat));
    }

    public void UnRegisterTimer(string name)
    {
        if (Find(name) is not { } timer) return;
        timer.IsPlaying = false;
        timers.Remove(timer);
    }

    public bool IsRegister(string name) => Find(name) != null;

    public bool IsPlaying(string name) => Find(name) is { IsPlaying: true };

    /// <summary>Sets the seconds left, and starts the timer if it had stopped. 0 stops it.</summary>
    public void AdjustTimer(string name, int seconds) => Find(name)?.Set(seconds);

    public TimeSpan GetCurrentTimer(string name) => TimeSpan.FromSeconds(Find(name)?.Tick ?? 0);

    /// <summary>Counts the running timers whose names contain this text.</summary>
    public int GetCountTimer(string part) => timers.Count(timer => timer.IsPlaying && timer.Name.Contains(part, StringComparison.Ordinal));

    /// <summary>Also resumes the timer if it has stopped. Returns false if there is no timer of this name.</summary>
    public bool AddCallBack(string name, TimerCallbackDelegate callback)
    {
        if (!RemoveCallBack(name, callback)) return false;
        Find(name)!.Callbacks += callback;
        return true;
    }

    /// <inheritdoc cref="AddCallBack"/>
    public bool RemoveCallBack(string name, TimerCallbackDelegate callback)
    {
        if (Find(name) is not { } timer) return false;
        timer.Callbacks -= callback;
        timer.IsPlaying = true;
        return true;
    }

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        // Backwards and with a check of the index, because callbacks may add and remove timers.
        for (int i = timers.Count - 1; i >= 0; i--)
        {
            if (i < timers.Count && timers[i] is { IsPlaying: true } timer && Clock.Wall - timer.Since >= second) Step(timer);
        }
    }

    void Step(TimerStruct timer)
    {
        timer.Since = Clock.Wall;
        timer.Tick--;
        timer.RunCallbacks();
        if (timer.Tick > 0 || !timer.IsPlaying) return;
        if (timer.Repeat)
        {
            timer.Set(timer.DefaultTick);
            return;
        }

        timer.IsPlaying = false;
        UIGlobalTimerFinish?.Invoke(timer.Name);
    }

    TimerStruct? Find(string name) => timers.Find(timer => timer.Name == name);

    sealed class TimerStruct
    {
        public TimerStruct(string name, int seconds, bool repeat)
        {
            (Name, DefaultTick, Repeat) = (name, seconds, repeat);
            Set(seconds);
        }

        public string Name { get; }

        public int DefaultTick { get; }

        public bool Repeat { get; }

        public int Tick { get; set; }

        public bool IsPlaying { get; set; }

        /// <summary>When the last second was counted.</summary>
        public DateTimeOffset Since { get; set; }

        public TimerCallbackDelegate? Callbacks { get; set; }

        public void Set(int seconds)
        {
            (Tick, IsPlaying, Since) = (seconds, seconds > 0, Clock.Wall);
        }

        /// <summary>Calls the callbacks, and removes those of destroyed components.</summary>
        public void RunCallbacks()
        {
            foreach (TimerCallbackDelegate callback in Delegate.EnumerateInvocationList(Callbacks))
            {
                if (callback.Target is Component { } gone && !gone.IsAlive()) Callbacks -= callback;
                else callback(TimeSpan.FromSeconds(Tick));
            }
        }
    }
}
