namespace Felthaven.Core.Physics;

/// <summary>
/// Plays the sounds of a live shot, at volumes from 0 to 1 and where they arise. A break may call it many times in one step.
/// </summary>
public interface IBallSounds
{
    /// <summary>A ball touched a cushion.</summary>
    void Cushion(float volume, Vect place);

    /// <summary>Two balls, or a ball and an obstacle, touched. Several of these may sound at once.</summary>
    void Balls(float volume, Vect place);

    /// <summary>A ball dropped.</summary>
    void Pocket(float volume, Vect place);
}
