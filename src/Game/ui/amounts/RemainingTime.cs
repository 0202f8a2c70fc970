namespace Felthaven.Game.Ui.Amounts;

/// <summary>How long something still takes, and how long ago it was, in the player's language.</summary>
public static class RemainingTime
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>The two largest units: 3d 14h, 14h 20m, 5m 12s, 12s. A time that is over is 0s.</summary>
    public static string ParseRemainingTime(long seconds) => Math.Max(0, seconds) switch
    {
        >= Day and var left => $"{left / Day}{DayUnit} {left % Day / Hour}{HourUnit}",
        >= Hour and var left => $"{left / Hour}{HourUnit} {left % Hour / Minute}{MinuteUnit}",
        >= Minute and var left => $"{left / Minute}{MinuteUnit} {left % Minute}{SecondUnit}",
        var left => $"{left}{SecondUnit}",
    };

    public static string ParseRemainingTime(TimeSpan left) => ParseRemainingTime((long)left.TotalSeconds);

    /// <summary>How long something lasts. A second unit of 0 is left out: 2h, where a remaining time is 2h 0m.</summary>
    public static string Length(long seconds) => seconds switch
    {
        >= Day when seconds % Day < Hour => $"{seconds / Day}{DayUnit}",
        >= Hour and < Day when seconds % Hour < Minute => $"{seconds / Hour}{HourUnit}",
        >= Minute and < Hour when seconds % Minute == 0 => $"{seconds / Minute}{MinuteUnit}",
        _ => ParseRemainingTime(seconds),
    };

    /// <summary>The largest unit alone: 7 days ago, 1 day ago, 5h ago, 12m ago, now.</summary>
    public static string Past(long seconds) => seconds switch
    {
        >= 2 * Day => Say.DaysAgo(seconds / Day),
        >= Day => Texts.Get(Say.OneDayAgo),
        >= Hour => Say.HoursAgo(seconds / Hour),
        >= Minute => Say.MinutesAgo(seconds / Minute),
        _ => Texts.Get(Say.JustNow),
    };

    public static long ParseDays(long seconds) => Math.Max(0, seconds / Day);

    static string DayUnit => Texts.Get(Say.DayUnit);

    static string HourUnit => Texts.Get(Say.HourUnit);

    static string MinuteUnit => Texts.Get(Say.MinuteUnit);

    static string SecondUnit => Texts.Get(Say.SecondUnit);
}
