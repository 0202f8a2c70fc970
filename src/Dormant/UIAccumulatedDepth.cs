// Dormant until a template is placed inside another one and has to be drawn above it.
namespace Felthaven.Game.Dormant;

/// <summary>Raises the depth of all widgets at and below its object, for a template that is placed inside another one.</summary>
public sealed class UIAccumulatedDepth : Component
{
    public int accumulatedDepthValue { get; set; }

    /// <summary>Adds this to the widgets' current depth, which may have been raised before.</summary>
    public void AdjustDepth(int value)
    {
        accumulatedDepthValue = value;
        Widget.ShiftDepth(Object, value);
    }

    protected override void OnCreated() => Widget.ShiftDepth(Object, accumulatedDepthValue);
}
