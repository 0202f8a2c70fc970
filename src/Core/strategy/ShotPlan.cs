using Felthaven.Core.Physics;

namespace Felthaven.Core.Strategy;

/// <summary>The shot that a player has chosen, at any game.</summary>
public record ShotPlan
{
    public required PlannedShot Shot { get; init; }

    /// <summary>The ball to hit. At pool 0 stands for none in particular; at carom it is a ball.</summary>
    public int Ball { get; init; }

    /// <summary>Where the player puts the cue ball before the shot; null if it stays.</summary>
    public Vect? CueBall { get; init; }
}
