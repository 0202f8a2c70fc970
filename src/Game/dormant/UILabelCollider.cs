// Dormant until a text has to be pressed that is no button.
namespace Felthaven.Game.Dormant;

/// <summary>Lets a label be touched where its words are, and beside them: a short one is hard to hit.</summary>
public sealed class UILabelCollider : Component
{
    /// <summary>How often the label fits into what can be touched, across and up.</summary>
    public Vector2 Rate { get; init; } = Vector2.One;

    protected override void OnLayout()
    {
        Rect words = Object.Get<Label>()!.Area;
        Object.Get<HitArea>()!.Area = Rect.Centred(words.Centre, words.Width * Rate.X, words.Height * Rate.Y);
    }
}
