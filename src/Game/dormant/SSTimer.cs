// Dormant until something asks for timers by number; so far DelayedCalls does.
namespace Felthaven.Game.Dormant;

/// <summary>Calls once a period. However long a frame was, it calls once in it and keeps the rest for the next.</summary>
public sealed class SSTimer(float callTime, bool once)
{
    public delegate void DelegateCallTimer();

    float currTime;

    public event DelegateCallTimer? Event_CallTimer;

    /// <summary>A timer for one call has made it.</summary>
    public bool isFinish { get; private set; }

    public void UpdateFrame(float fElapsed)
    {
        if (isFinish) return;
        currTime += fElapsed;
        if (currTime < callTime) return;
        Event_CallTimer?.Invoke();
        currTime -= callTime;
        isFinish = once;
    }
}
