namespace Felthaven.Server;

/// <summary>A server's exit code, by which the game that has started it knows what to show its player.</summary>
public enum ServerEnd
{
    Fine,

    /// <summary>The last line of the server's error output says why.</summary>
    Failed,
    DiskFull,

    /// <summary>The server may not write to the accounts' folder.</summary>
    NotAllowed,
}
