// Dormant until something has to be counted down for several menus at once; so far DelayedCalls is enough.
namespace Felthaven.Game.Dormant;

public delegate void PosteeCallback();

/// <summary>One call after a delay.</summary>
public sealed class TimerPostee(float delay, PosteeCallback? callback)
{
    float delay = delay;

    /// <summary>Returns true once the delay is over and the callback has run.</summary>
    public bool Update(float delta)
    {
        delay -= delta;
        if (!CheckExpired()) return false;
        callback?.Invoke();
        return true;
    }

    public bool CheckExpired() => delay <= 0f;
}
