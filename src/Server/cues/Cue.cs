using Felthaven.Core.Data.Views;

namespace Felthaven.Server.Cues;

/// <summary>A cue that somebody owns. What it can do follows from its grade.</summary>
[FormerProperties("Experience")]
public sealed class Cue
{
    public long Serial { get; set; }

    /// <summary>Row of the cue table.</summary>
    public int Index { get; set; }

    public int Grade { get; set; } = 1;

    public long Created { get; set; }

    /// <summary>When a cue on trial goes back; 0 for one that stays.</summary>
    public long Ends { get; set; }

    public int Level => LevelOf(Grade);

    /// <summary>Levels of the four parts: power, aim, spin, time.</summary>
    public int[] Parts => [Level, Level, Level, Level];

    public static int LevelOf(int grade) => grade * CueChains.LevelsPerGrade;
}
