namespace Felthaven.Server.Keeping;

/// <summary>Remembered like everything else, but only until the server ends: who waits for a match, who is asked for what.</summary>
public abstract class Passing : Kept;
