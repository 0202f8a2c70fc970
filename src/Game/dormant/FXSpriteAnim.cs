// Dormant until something has to move like a film of pictures.
namespace Felthaven.Game.Dormant;

/// <summary>Shows one picture after the other on the sprite of its object, like a film.</summary>
public sealed class FXSpriteAnim : Component
{
    float time;
    int shown;

    /// <summary>Seconds for each.</summary>
    public required float FrameTime { get; init; }

    public required string[] Pictures { get; init; }

    /// <summary>Begins again after the last one; else that stays.</summary>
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
