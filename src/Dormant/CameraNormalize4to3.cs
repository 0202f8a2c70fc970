// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Moves a camera's picture up on a 4:3 screen.</summary>
public sealed class CameraNormalize4to3 : Component
{
    const float Up = 0.12f;

    protected override void OnCreated()
    {
        if (RatioType == RatioTypes.r4x3) Object.Get<Camera>()?.Viewport = new Rect(0f, Up, 1f, 1f);
    }
}
