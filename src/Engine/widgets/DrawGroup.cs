namespace Felthaven.Engine.Widgets;

/// <summary>A run of widgets that are drawn together. Effects can be drawn between two groups.</summary>
public sealed class DrawGroup
{
    /// <summary>From one draw call of a panel to the next in the drawing order, so that effects fit in between.</summary>
    internal const int Distance = 10;

    /// <summary>Place in the drawing order, counted from the panel's start.</summary>
    public int BaseQueue { get; internal set; }

    /// <summary>Place in the drawing order of the whole interface.</summary>
    public int FinalQueue { get; internal set; }
}
