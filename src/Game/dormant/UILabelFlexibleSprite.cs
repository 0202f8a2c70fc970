// Dormant until a picture has to grow with a text and keep its own place; FitTo moves it, too.
namespace Felthaven.Game.Dormant;

/// <summary>The widget of its object is as much larger than it was built as a label needs.</summary>
public sealed class UILabelFlexibleSprite : Component
{
    (int Width, int Height) built;

    public required Label Label { get; init; }

    protected override void OnCreated() => built = Object.Get<Widget>()!.Size;

    protected override void OnLayout() => Object.Get<Widget>()!.Size = (built.Width + Label.Width, built.Height + Label.Height);
}
