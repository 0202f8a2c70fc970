/*
 * Counts how long a player has been away: Disconnect starts the count at 0, UpdateFrame advances
 * it, and Reconnect resets it.
 */
namespace Felthaven.Game.Match;

/// <summary>Whether a player is connected, and if not, how long the match still waits for them.</summary>
public sealed class PlayerNetStatus
{
    const float UsualWait = 60;

    public bool netDisconnect { get; private set; }
    public float waitingTime { get; private set; } = UsualWait;
    public float currWaitingTime { get; private set; }

    public void Disconnect(float waitingTime) => (this.waitingTime, currWaitingTime, netDisconnect) = (waitingTime, 0, true);

    public void Reconnect() => (waitingTime, currWaitingTime, netDisconnect) = (UsualWait, 0, false);

    public void UpdateFrame(float elapsed)
    {
        // Stops at the limit, so that 59.9 + 0.2 of 60 seconds leaves 0 and not less.
        if (netDisconnect) currWaitingTime = Math.Min(currWaitingTime + elapsed, waitingTime);
    }

    /// <summary>
    /// True at once after Disconnect(0).
    /// </summary>
    public bool TimeOut() => waitingTime <= currWaitingTime;

    public float RemainWaitingTime() => waitingTime - currWaitingTime;
}
