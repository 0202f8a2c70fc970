// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Leaves its object's scale alone on a 4:3 screen, and sets another one on all other screens.</summary>
public sealed class UIScreenScale : Component
{
    Vector3 backupScale;

    public required Vector3 targetScale { get; set; }

    protected override void OnCreated() => backupScale = Object.Scale;

    protected override void OnEnabled() => Object.Scale = RatioType == RatioTypes.r4x3 ? backupScale : targetScale;
}
