// Dormant until a screen of another shape than 16:9 gets a layout of its own, in place of bars.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Has its own scale on a 4:3 screen, and another one everywhere else.</summary>
public sealed class UIScreenScale : Component
{
    Vector3 backupScale;

    public required Vector3 targetScale { get; set; }

    protected override void OnCreated() => backupScale = Object.Scale;

    protected override void OnEnabled() => Object.Scale = RatioType == RatioTypes.r4x3 ? backupScale : targetScale;
}
