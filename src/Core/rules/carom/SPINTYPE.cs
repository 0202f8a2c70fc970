namespace Felthaven.Core.Rules.Carom;

/// <summary>The side spin of a stroke, by the way it turns the ball's path at a cushion.</summary>
public enum SPINTYPE
{
    NONE = 0,

    /// <summary>Turns the path to the right.</summary>
    SPIN_CW = 1,
    SPIN_CCW = 2,
}
