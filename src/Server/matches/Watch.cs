namespace Felthaven.Server.Matches;

/// <summary>The server that runs now looks after this match: plans of the last one have gone with it.</summary>
public sealed class Watch : Passing
{
    public bool IsKept { get; set; }
}
