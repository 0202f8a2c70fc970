// Dormant until a screen of another shape than 16:9 gets a layout of its own, in place of bars.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Becomes smaller on narrower screens, by itself or as told.</summary>
public sealed class RatioScale : Component
{
    /// <summary>Follows the screen's shape; else only <see cref="Scales"/> count.</summary>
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
