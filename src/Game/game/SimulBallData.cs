namespace Felthaven.Game.Game;

/// <summary>One point on the path that the aim line shows.</summary>
public sealed class SimulBallData
{
    /// <summary>The ball touched a cushion since the point before.</summary>
    public bool wall_colli;

    public Vect r;

    public void Copy(SimulBallData other) => (wall_colli, r) = (other.wall_colli, other.r);
}
