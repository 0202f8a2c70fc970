namespace Felthaven.ServerBench;

/// <summary>A clock that stands still until somebody moves it.</summary>
public sealed class ManualClock : TimeProvider
{
    /// <summary>A Monday morning.</summary>
    DateTimeOffset now = new(2030, 3, 4, 9, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>By how much the date and time are wrong. Measured durations stay right.</summary>
    public TimeSpan Wrong { get; set; }

    public override DateTimeOffset GetUtcNow() => now + Wrong;

    public override long GetTimestamp() => now.Ticks;

    public void Move(TimeSpan time) => now += time;
}
