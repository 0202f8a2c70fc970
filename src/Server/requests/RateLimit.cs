namespace Felthaven.Server.Requests;

/// <summary>
/// Lets a player do something a few times in a row, but in the long run only with pauses: nobody else should be pestered with it.
/// </summary>
static class RateLimit
{
    /// <param name="last">What this returned the last time; default for the first time.</param>
    /// <param name="now">The current time.</param>
    /// <param name="pause">The pause that each time costs in the long run.</param>
    /// <param name="inARow">How often the player may do it without a pause.</param>
    /// <returns>What to keep until the next time; null if it is too early.</returns>
    public static DateTime? Count(DateTime last, DateTime now, TimeSpan pause, int inARow)
    {
        DateTime latest = now + (inARow * pause);
        // A time beyond the latest one was kept before the clock was set back.
        DateTime free = (last > now && last <= latest ? last : now) + pause;
        return free <= latest ? free : null;
    }
}
