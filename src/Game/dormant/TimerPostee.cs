// Dormant until something has to be counted down for several menus at once; so far DelayedCalls does.
namespace Felthaven.Game.Dormant;

public delegate void PosteeCallback();

/// <summary>One call after a delay.</summary>
public sealed class TimerPostee(float delay, PosteeCallback? callback)
{
    float delay = delay;

    /// <summary>True when this was the call that ran it out.</summary>
    public bool Update(float delta)
    {
        delay -= delta;
        if (!CheckExpired()) return false;
        callback?.Invoke();
        return true;
    }

    public bool CheckExpired() => delay <= 0f;
}
