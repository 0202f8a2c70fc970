namespace Felthaven.Core.Strategy;

/// <summary>The shot that a player has chosen at a pool table.</summary>
public sealed record PoolPlan : ShotPlan
{
    /// <summary>The pocket to call, from 0 to 5: from left to right on the screen, the upper row first.</summary>
    public int? Pocket { get; init; }

    /// <summary>What the shot promises: -1 for a foul, 1 for a sure pot that leaves another one, more for a won frame.</summary>
    public double Worth { get; init; }
}
