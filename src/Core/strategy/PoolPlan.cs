using Felthaven.Core.Physics;

namespace Felthaven.Core.Strategy;

/// <summary>What a player has made up his mind to do.</summary>
public sealed record PoolPlan
{
    public required PoolShot Shot { get; init; }

    /// <summary>The ball that he wants to hit; 0 for none in particular.</summary>
    public int Ball { get; init; }

    /// <summary>The pocket he would name, 0 to 5 as the screen shows them.</summary>
    public int? Pocket { get; init; }

    /// <summary>Where he puts the cue ball first; null where it stays.</summary>
    public Vect? CueBall { get; init; }

    /// <summary>How good it looked: from -1 for a foul over 0 to 1 for a safe pot with another one after it, more for a won frame.</summary>
    public double Worth { get; init; }
}
