namespace Felthaven.Server.Cups;

/// <summary>Two who play for the next round.</summary>
public sealed class Pairing
{
    /// <summary>Each 0 as long as the round before isn't over.</summary>
    public long[] Players { get; set; } = new long[2];

    /// <summary>Their match; made-up players have none.</summary>
    public long Table { get; set; }

    public bool IsPlayed { get; set; }

    /// <summary>0 as long as nobody has won.</summary>
    public long Winner { get; set; }

    /// <summary>Both are known, and nobody looks after them yet.</summary>
    internal bool IsOpen => Winner == 0 && Table == 0 && !Players.Contains(0);

    internal int State => Winner != 0 ? 3 : IsPlayed ? 2 : Players.Any(static player => player != 0) ? 1 : 0;
}
