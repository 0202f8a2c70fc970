namespace Felthaven.Server.Races;

/// <summary>One of those who race.</summary>
public sealed class Racer
{
    public long Player { get; set; }

    /// <summary>His own table; made-up racers have none, and a person no longer when he has gone.</summary>
    public long Table { get; set; }

    public bool HasLeft { get; set; }

    public int Score { get; set; }

    /// <summary>When he got there: of two with as many points the first one is ahead.</summary>
    public DateTime ScoredAt { get; set; }
}
