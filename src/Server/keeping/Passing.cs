namespace Felthaven.Server.Keeping;

/// <summary>Data that is forgotten when the server ends, such as the queue of players who wait for a match.</summary>
public abstract class Passing : Kept;
