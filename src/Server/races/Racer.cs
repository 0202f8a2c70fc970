namespace Felthaven.Server.Races;

/// <summary>A player in a race, real or made up.</summary>
public sealed class Racer
{
    public long Player { get; set; }

    /// <summary>Number of the racer's own match; 0 for made-up players.</summary>
    public long Table { get; set; }

    public int Score { get; set; }
}
