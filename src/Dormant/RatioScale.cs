// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Scales its object to the screen's shape, automatically or by a given factor for each shape.</summary>
public sealed class RatioScale : Component
{
    /// <summary>Whether the scale is calculated from the screen's shape. Otherwise it is taken from <see cref="Scales"/>.</summary>
    public bool AutoScale { get; set; } = true;

    public Dictionary<RatioTypes, float> Scales { get; } = [];

    protected override void OnCreated()
    {
        if (AutoScale) Object.Scale = new Vector3(ScaleFor(RatioType));
        else if (Scales.TryGetValue(RatioType, out float scale)) Object.Scale = new Vector3(scale);
    }

    /// <summary>Wider screens have room beside the interface, which keeps its size there.</summary>
    static float ScaleFor(RatioTypes shape) =>
        shape is RatioTypes.r2x1 or RatioTypes.r17x9 or RatioTypes.r195x90 ? 1f : GetRatioValue(shape) / GetRatioValue(RatioTypes.r16x9);
}
