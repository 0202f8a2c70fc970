namespace Felthaven.Game.Ui.Motion;

public enum LableCountProcess
{
    Idle,
    Count,

    /// <summary>The last number stands for a while before the end is told.</summary>
    Result,
}
