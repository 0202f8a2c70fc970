using static Felthaven.Game.Ui.Fitting.ScreenDevice;

namespace Felthaven.Game.Ui.Fitting;

/// <summary>Has its own scale on a 4:3 screen, and another one everywhere else.</summary>
public sealed class UIScreenScale : Component
{
    Vector3 backupScale;

    public required Vector3 targetScale { get; set; }

    protected override void OnCreated() => backupScale = Object.Scale;

    protected override void OnEnabled() => Object.Scale = RatioType == RatioTypes.r4x3 ? backupScale : targetScale;
}
