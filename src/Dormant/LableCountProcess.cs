// Dormant until a label has to count up to its new number; most just show it.
namespace Felthaven.Game.Dormant;

public enum LableCountProcess
{
    Idle,
    Count,

    /// <summary>The final number stays for a while before the end is reported.</summary>
    Result,
}
