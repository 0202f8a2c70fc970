using Felthaven.Core.Physics;

namespace Felthaven.Core.Strategy;

/// <summary>What a player has made up his mind to do, whatever he plays.</summary>
public record ShotPlan
{
    public required PlannedShot Shot { get; init; }

    /// <summary>The ball that he wants to hit; 0 for none in particular, which at carom is a ball too.</summary>
    public int Ball { get; init; }

    /// <summary>Where he puts the cue ball first; null where it stays.</summary>
    public Vect? CueBall { get; init; }
}
