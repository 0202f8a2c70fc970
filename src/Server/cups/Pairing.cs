namespace Felthaven.Server.Cups;

/// <summary>A match of the cup, whose winner plays the next round.</summary>
public sealed class Pairing
{
    /// <summary>Serials; each 0 until the match that this player comes from is decided.</summary>
    public long[] Players { get; set; } = new long[2];

    /// <summary>Number of the match at a table; 0 before it is called, and always between made-up players.</summary>
    public long Table { get; set; }

    public bool IsPlayed { get; set; }

    /// <summary>0 as long as nobody has won.</summary>
    public long Winner { get; set; }

    /// <summary>Whether both players are known, but there is neither a table nor a winner yet.</summary>
    internal bool IsOpen => Winner == 0 && Table == 0 && !Players.Contains(0);

    internal int State => Winner != 0 ? 3 : IsPlayed ? 2 : Players.Any(static player => player != 0) ? 1 : 0;
}
