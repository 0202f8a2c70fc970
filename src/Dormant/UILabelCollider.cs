// Dormant until players can press a text that isn't a button.
namespace Felthaven.Game.Dormant;

/// <summary>Fits the touchable area to a label's text, or makes it larger: a short text is hard to hit.</summary>
public sealed class UILabelCollider : Component
{
    /// <summary>Width and height of the touchable area, as multiples of the label's.</summary>
    public Vector2 Rate { get; init; } = Vector2.One;

    protected override void OnLayout()
    {
        Rect words = Object.Get<Label>()!.Area;
        Object.Get<HitArea>()!.Area = Rect.Centred(words.Centre, words.Width * Rate.X, words.Height * Rate.Y);
    }
}
