// Dormant until something has to be counted down for several menus at once; so far DelayedCalls is enough.
namespace Felthaven.Game.Dormant;

/// <summary>Runs callbacks after a delay. If several are due at once, they run in the order in which they were added.</summary>
public sealed class TImerPosteeManager
{
    readonly List<TimerPostee> timerPostees = [];

    public void Add(float delay, PosteeCallback? callback) => timerPostees.Add(new TimerPostee(delay, callback));

    public void Update(float delta)
    {
        // A copy, because callbacks may add timers. These start with the next update.
        foreach (TimerPostee postee in timerPostees.ToArray())
        {
            if (postee.Update(delta)) timerPostees.Remove(postee);
        }
    }
}
