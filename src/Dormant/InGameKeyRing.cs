// Dormant until a key ring can hang from a player's cue.
namespace Felthaven.Game.Dormant;

/// <summary>Every few seconds, shows the key ring's message and then its effect for a moment.</summary>
public sealed class InGameKeyRing : Component
{
    const float Between = 8f, Before = 0.5f, Together = 1f;

    public required SceneObject Message { get; init; }

    public required SceneObject Effect { get; init; }

    protected override void OnCreated()
    {
        Message.On = Effect.On = false;
        Run(Speak());
    }

    IEnumerator<Wait> Speak()
    {
        for (float pause = Between; ; pause = Between - Before - Together)
        {
            yield return Wait.Seconds(pause);
            Message.On = true;
            yield return Wait.Seconds(Before);
            Effect.On = true;
            yield return Wait.Seconds(Together);
            Message.On = Effect.On = false;
        }
    }
}
