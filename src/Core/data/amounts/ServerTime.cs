namespace Felthaven.Core.Data.Amounts;

/// <summary>Times as the server counts them: seconds from nine o'clock on the first day of 1970, by the clock on the wall.</summary>
public static class ServerTime
{
    static readonly DateTime start = new(1970, 1, 1, 9, 0, 0);

    /// <summary>What the clock on the wall shows. The game puts its own clock here, which a test can set.</summary>
#pragma warning disable RS0030 // The one place where the wall's clock comes in.
    public static Func<DateTime> Clock { get; set; } = static () => DateTime.Now;
#pragma warning restore RS0030

    public static long CurrentTime => SecondsOf(Clock());

    public static long SecondsOf(DateTime date) => (long)(date - start).TotalSeconds;

    public static DateTime GetDate(long time) => start.AddSeconds(time);

    /// <summary>
    /// The moment, by the clock on the wall, at which so many seconds have passed. Whatever a server claims, it lies within a century.
    /// </summary>
    public static DateTime In(long seconds)
    {
        const long century = 100L * 365 * 24 * 60 * 60;
        return Clock().AddSeconds(Math.Clamp(seconds, -century, century));
    }

    /// <summary>How long until then.</summary>
    public static TimeSpan Parse2TimeSpan(DateTime then) => then - Clock();
}
