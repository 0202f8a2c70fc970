namespace Felthaven.Game.Table.Effects;

/// <summary>Plays the two animations of a special cue when the cue is shown, and again every three seconds.</summary>
public sealed class IronmanCueFXManager : Component
{
    public const float UpdateLimit = 3;

    float timer;

    public required ClipPlayer Animation1 { get; init; }
    public required ClipPlayer Animation2 { get; init; }

    protected override void OnEnabled() => Play();

    protected override void OnDisabled()
    {
        timer = 0;
        Animation1.Pause();
        Animation2.Pause();
    }

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        if (timer > UpdateLimit) Play();
    }

    void Play()
    {
        timer = 0;
        Animation1.Play(Animation1.Clips[0].Name);
        Animation2.Play(Animation2.Clips[0].Name);
    }
}
