namespace Felthaven.Core.Rules;

/// <summary>What was wrong with a turn; of several faults the first of this list counts.</summary>
public enum PoolFoul
{
    None,
    TimeOut,
    NothingHit,
    CueBallPotted,

    /// <summary>No object ball reached a cushion or a pocket, and the cue ball touched no cushion before its first ball.</summary>
    NoCushion,

    /// <summary>On the break too few balls reached a cushion or a pocket.</summary>
    WeakBreak,
    WrongBall,
}
