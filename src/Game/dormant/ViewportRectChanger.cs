// Dormant until a screen of another shape than 16:9 gets a layout of its own, in place of bars.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Keeps a camera's picture at 16:9 on a screen of another shape than the scene was laid out for.</summary>
public sealed class ViewportRectChanger : Component
{
    /// <summary>What the scene was laid out for.</summary>
    public RatioTypes ratioType { get; set; }

    protected override void OnStart()
    {
        if (RatioType != ratioType) OnChangeViewport();
    }

    /// <summary>Leaves bands above and below on a narrower screen, and cuts there on a wider one.</summary>
    public void OnChangeViewport()
    {
        float height = Screen.Width / (float)Screen.Height / GetRatioValue(RatioTypes.r16x9);
        Object.Get<Camera>()?.Viewport = new Rect(0f, (1f - height) / 2f, 1f, height);
    }
}
