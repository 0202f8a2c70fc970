// Dormant until code has to look up timers by number; so far DelayedCalls is enough.
namespace Felthaven.Game.Dormant;

/// <summary>Raises its event after each period, at most once a frame. Time left over counts for the next period.</summary>
public sealed class SSTimer(float callTime, bool once)
{
    public delegate void DelegateCallTimer();

    float currTime;

    public event DelegateCallTimer? Event_CallTimer;

    /// <summary>Whether a one-time timer has fired.</summary>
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
