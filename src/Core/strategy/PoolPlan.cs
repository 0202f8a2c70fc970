namespace Felthaven.Core.Strategy;

/// <summary>What a player has made up his mind to do at a pool table.</summary>
public sealed record PoolPlan : ShotPlan
{
    /// <summary>The pocket he would name, 0 to 5 as the screen shows them.</summary>
    public int? Pocket { get; init; }

    /// <summary>How good it looked: from -1 for a foul over 0 to 1 for a safe pot with another one after it, more for a won frame.</summary>
    public double Worth { get; init; }
}
