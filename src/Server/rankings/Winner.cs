namespace Felthaven.Server.Rankings;

/// <summary>What a real player has won in a week.</summary>
public sealed class Winner
{
    /// <summary>Prize money.</summary>
    public long Gold { get; set; }

    /// <summary>Points of the champions' room; a loss there costs some.</summary>
    public int Points { get; set; }

    /// <summary>The player's league in that week.</summary>
    public int Grade { get; set; }

    public int Country { get; set; }
}
