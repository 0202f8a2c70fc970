using static Felthaven.Core.Data.Texts;

namespace Felthaven.Core.Data.Amounts;

/// <summary>Remaining times as menus show them. A time that is over is "0".</summary>
public static class RemainingTime
{
    const int minute = 60;
    const int hour = 60 * minute;
    const int day = 24 * hour;

    /// <summary>25h 0m 0s</summary>
    public static string ParseTime(long seconds) => seconds switch
    {
        < 1 => "0",
        >= hour => $"{seconds / hour}h {Minutes(seconds)}m {seconds % minute}s",
        >= minute => $"{Minutes(seconds)}m {seconds % minute}s",
        _ => $"{seconds}s",
    };

    /// <summary>1d 1h 0m 0s</summary>
    public static string ParseTime_DHMS(long seconds) =>
        seconds < day ? ParseTime(seconds) : $"{seconds / day}d {Hours(seconds)}h {Minutes(seconds)}m {seconds % minute}s";

    public static long ParseDays(long seconds) => Math.Max(0, seconds / day);

    /// <summary>The two largest units in the player's language; seconds never show.</summary>
    public static string ParseRemainingTime(long seconds) => seconds switch
    {
        < 1 => "0",
        >= day => $"{seconds / day}{DayUnit} {Hours(seconds)}{HourUnit}",
        >= hour => $"{Hours(seconds)}{HourUnit} {Minutes(seconds)}{MinuteUnit}",
        _ => $"{Minutes(seconds)}{MinuteUnit}",
    };

    /// <summary>All units that are not 0, and always the seconds, each after a blank.</summary>
    /// <param name="end">Seconds from the start of the game to the end of the time.</param>
    /// <param name="now">Seconds since the start of the game.</param>
    public static string ParseRemainingCueTime(long end, double now)
    {
        if (end < 1)
            return "0";
        var seconds = Math.Max(0, end - (long)now);
        return (seconds >= day ? $" {seconds / day}{DayUnit}" : "")
            + (Hours(seconds) > 0 ? $" {Hours(seconds)}{HourUnit}" : "")
            + (Minutes(seconds) > 0 ? $" {Minutes(seconds)}{MinuteUnit}" : "")
            + $" {seconds % minute}{Get("10100034")}";
    }

    /// <summary>Days, or the hours of the last one.</summary>
    public static string ParseRemainingCueShopTime(long seconds) => seconds switch
    {
        < 1 => "0",
        >= day => $"{seconds / day}{DayUnit}",
        _ => $"{Hours(seconds)}{HourUnit}",
    };

    /// <summary>Hours, minutes and seconds in the player's language.</summary>
    public static string ParseTimeKorean(long seconds) => seconds switch
    {
        < 1 => "0",
        >= hour => $"{seconds / hour}{Get("22020070")} {Minutes(seconds)}{Get("22020071")} {seconds % minute}{Get("22020072")}",
        >= minute => $"{Minutes(seconds)}{Get("22020071")} {seconds % minute}{Get("22020072")}",
        _ => $"{seconds}{Get("22020072")}",
    };

    /// <summary>Only the largest unit.</summary>
    public static string ParseTimeKoreanClubLeagueRemaining(float seconds) => (long)seconds switch
    {
        _ when seconds <= 0 => "0",
        >= hour and var whole => $"{whole / hour}{Get("22020070")}",
        >= minute and var whole => $"{whole / minute}{Get("22020071")}",
        var whole => $"{whole}{Get("22020072")}",
    };

    /// <summary>Only the largest unit, for the lobby.</summary>
    public static string ParseMainLobbyTime(long seconds) => seconds switch
    {
        < 1 => "0",
        >= hour => $"{seconds / hour} {Get("10100032")} ",
        >= minute => $"{Minutes(seconds)}{Get("10100033")} ",
        _ => $"{seconds}{Get("10100034")}",
    };

    /// <summary>1d 2h 3m 4s</summary>
    public static string ParseDayRemainDateTime(TimeSpan span) =>
        span.Days >= 1 ? $"{span.Days}d {span.Hours}h {span.Minutes}m {span.Seconds}s" : WithinDay(span);

    /// <summary>1d 2h 3m, and seconds on the last day</summary>
    public static string ParseDay2RemainDateTime(TimeSpan span) =>
        span.Days >= 1 ? $"{span.Days}d {span.Hours}h {span.Minutes}m" : WithinDay(span);

    /// <summary>26h 3m 4s</summary>
    public static string ParseHourRemainDateTime(TimeSpan span) => span <= TimeSpan.Zero
        ? "0s"
        : span.TotalHours >= 1 ? $"{(long)span.TotalHours}h {span.Minutes}m {span.Seconds}s" : WithinDay(span);

    /// <summary>26h 3m, and seconds in the last hour</summary>
    public static string ParseHour2RemainDateTime(TimeSpan span) =>
        span.TotalHours >= 1 ? $"{(long)span.TotalHours}h {span.Minutes}m" : ParseHourRemainDateTime(span);

    static string DayUnit => Get("22000185");

    static string HourUnit => Get("22000186");

    static string MinuteUnit => Get("22000187");

    static long Hours(long seconds) => seconds % day / hour;

    static long Minutes(long seconds) => seconds % hour / minute;

    static string WithinDay(TimeSpan span) =>
        span.Hours >= 1 ? $"{span.Hours}h {span.Minutes}m {span.Seconds}s"
        : span.Minutes >= 1 ? $"{span.Minutes}m {span.Seconds}s"
        : $"{span.Seconds}s";
}
