namespace Felthaven.Engine.Widgets;

/// <summary>A run of widgets that are drawn together. Effects stand between two of them.</summary>
public sealed class DrawGroup
{
    /// <summary>Between two draw calls of one panel, so that effects fit in.</summary>
    internal const int Distance = 10;

    /// <summary>Counted from the panel's start.</summary>
    public int BaseQueue { get; internal set; }

    /// <summary>Among all that the interface draws.</summary>
    public int FinalQueue { get; internal set; }
}
