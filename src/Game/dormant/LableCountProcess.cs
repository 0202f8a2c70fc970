// Dormant until a number has to be seen counting; most labels simply change.
namespace Felthaven.Game.Dormant;

public enum LableCountProcess
{
    Idle,
    Count,

    /// <summary>The last number stands for a while before the end is told.</summary>
    Result,
}
