namespace Felthaven.Core.Net.Protocol;

/// <summary>Times as messages carry them: seconds since nine o'clock on 1 January 1970, in local time.</summary>
public static class Timestamp
{
    static readonly DateTime start = new(1970, 1, 1, 9, 0, 0);

    public static long Of(DateTime date) => (long)(date - start).TotalSeconds;

    public static DateTime ToDate(long time) => start.AddSeconds(time);
}
