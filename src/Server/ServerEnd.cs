namespace Felthaven.Server;

/// <summary>The exit code of a server, by which the game that has started it knows what to tell its player.</summary>
public enum ServerEnd
{
    Fine,

    /// <summary>What it has said last tells why.</summary>
    Failed,
    DiskFull,

    /// <summary>It may not write where the accounts lie.</summary>
    NotAllowed,
}
