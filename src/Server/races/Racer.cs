namespace Felthaven.Server.Races;

/// <summary>One of those who race.</summary>
public sealed class Racer
{
    public long Player { get; set; }

    /// <summary>His own table; made-up racers have none.</summary>
    public long Table { get; set; }

    public int Score { get; set; }
}
