namespace Felthaven.Game.App.Timers;

/// <summary>The server's time, by the game's clock.</summary>
public static class ServerTime
{
    /// <summary>Returns the local time. Only tests replace it.</summary>
    public static Func<DateTime> Clock { get; set; } = static () => Engine.Frame.Clock.Wall.DateTime;

    public static long CurrentTime => Timestamp.Of(Clock());

    /// <summary>The local time so many seconds from now. A server may send any number, so the result is at most a century away.</summary>
    public static DateTime In(long seconds)
    {
        const long century = 100L * 365 * 24 * 60 * 60;
        return Clock().AddSeconds(Math.Clamp(seconds, -century, century));
    }

    /// <summary>
    /// When something is ready that the server lets a player have after so many seconds. Without a wait it is ready for good, even if the
    /// machine's clock is set back.
    /// </summary>
    public static DateTime ReadyIn(long seconds) => seconds > 0 ? In(seconds) : Timestamp.ToDate(0);

    /// <summary>How long until then.</summary>
    public static TimeSpan Parse2TimeSpan(DateTime then) => then - Clock();
}
