// Dormant until code has to look up timers by number; so far DelayedCalls is enough.
namespace Felthaven.Game.Dormant;

/// <summary>Keeps timers by number until they are released. One-time timers are removed once they have fired.</summary>
public sealed class TimerManager : ScriptSingleton<TimerManager>
{
    static int time_key;

    readonly Dictionary<int, SSTimer> timers = [];

    public SSTimer? Find(int key) => timers.GetValueOrDefault(key);

    public int AcquireTimer(float time, bool once)
    {
        int key = time_key++;
        timers[key] = new SSTimer(time, once);
        return key;
    }

    public void ReleaseTimer(int key) => timers.Remove(key);

    public void UpdateFrame(float fElapsed)
    {
        // A copy, because the timers' handlers may acquire or release timers.
        foreach ((int key, SSTimer timer) in timers.ToArray())
        {
            timer.UpdateFrame(fElapsed);
            if (timer.isFinish) timers.Remove(key);
        }
    }
}
