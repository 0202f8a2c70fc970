namespace Felthaven.Core.Physics;

/// <summary>One point of the way that a <see cref="ShotPreview"/> foresees.</summary>
public sealed class SimulBallData
{
    /// <summary>Whether the ball has touched a cushion since the point before.</summary>
    public bool wall_colli;

    public Vect r;

    public void Copy(SimulBallData other) => (wall_colli, r) = (other.wall_colli, other.r);
}
