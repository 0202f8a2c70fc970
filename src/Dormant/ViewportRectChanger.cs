// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Keeps a camera's picture at 16:9 if the screen has another shape than the scene was laid out for.</summary>
public sealed class ViewportRectChanger : Component
{
    /// <summary>The screen shape for which the scene was laid out.</summary>
    public RatioTypes ratioType { get; set; }

    protected override void OnStart()
    {
        if (RatioType != ratioType) OnChangeViewport();
    }

    /// <summary>Leaves bands above and below the picture on a narrower screen, and cuts off its top and bottom on a wider one.</summary>
    public void OnChangeViewport()
    {
        float height = Screen.Width / (float)Screen.Height / GetRatioValue(RatioTypes.r16x9);
        Object.Get<Camera>()?.Viewport = new Rect(0f, (1f - height) / 2f, 1f, height);
    }
}
