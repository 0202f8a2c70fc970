// Dormant until something has to be counted down for several menus at once; so far DelayedCalls does.
namespace Felthaven.Game.Dormant;

/// <summary>Calls after delays, in the order in which they were asked for.</summary>
public sealed class TImerPosteeManager
{
    readonly List<TimerPostee> timerPostees = [];

    public void Add(float delay, PosteeCallback? callback) => timerPostees.Add(new TimerPostee(delay, callback));

    public void Update(float delta)
    {
        // What a callback adds begins with the next update.
        foreach (TimerPostee postee in timerPostees.ToArray())
        {
            if (postee.Update(delta)) timerPostees.Remove(postee);
        }
    }
}
