// Dormant until a picture has to grow with a text but stay where it is; FitTo would also move it.
namespace Felthaven.Game.Dormant;

/// <summary>Enlarges its object's widget by the size of a label.</summary>
public sealed class UILabelFlexibleSprite : Component
{
    (int Width, int Height) built;

    public required Label Label { get; init; }

    protected override void OnCreated() => built = Object.Get<Widget>()!.Size;

    protected override void OnLayout() => Object.Get<Widget>()!.Size = (built.Width + Label.Width, built.Height + Label.Height);
}
