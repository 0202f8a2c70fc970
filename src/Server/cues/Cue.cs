namespace Felthaven.Server.Cues;

/// <summary>A cue that somebody owns.</summary>
public sealed class Cue
{
    public long Serial { get; set; }

    /// <summary>Row of the cue table.</summary>
    public int Index { get; set; }

    public int Grade { get; set; } = 1;

    public int Level { get; set; } = 1;

    public long Experience { get; set; }

    /// <summary>Levels of the four parts: power, aim, spin, time.</summary>
    public int[] Parts { get; set; } = new int[4];

    public long Created { get; set; }

    /// <summary>When a cue on trial goes back; 0 for one that stays.</summary>
    public long Ends { get; set; }
}
