// Dormant until a template comes to lie in another one and needs a depth above it.
namespace Felthaven.Game.Dormant;

/// <summary>Lifts all widgets of its tree, for a template that comes to lie in another one.</summary>
public sealed class UIAccumulatedDepth : Component
{
    public int accumulatedDepthValue { get; set; }

    /// <summary>On top of what was added before.</summary>
    public void AdjustDepth(int value)
    {
        accumulatedDepthValue = value;
        Widget.ShiftDepth(Object, value);
    }

    protected override void OnCreated() => Widget.ShiftDepth(Object, accumulatedDepthValue);
}
