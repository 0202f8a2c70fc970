// Dormant until something has to be animated picture by picture.
namespace Felthaven.Game.Dormant;

/// <summary>Shows one picture after the other on the sprite of its object, like a film.</summary>
public sealed class FXSpriteAnim : Component
{
    float time;
    int shown;

    /// <summary>Seconds for each picture.</summary>
    public required float FrameTime { get; init; }

    public required string[] Pictures { get; init; }

    /// <summary>Whether the film starts again after its last picture. Otherwise that picture stays.</summary>
    public bool Loops { get; init; }

    protected override void OnEnabled() => (time, shown) = (0f, 0);

    protected override void OnFrame()
    {
        time += Clock.Delta;
        if (time < FrameTime) return;
        time -= FrameTime;
        shown = shown + 1 < Pictures.Length ? shown + 1 : Loops ? 0 : shown;
        Object.Get<Sprite>()!.Picture = Pictures[shown];
    }
}
