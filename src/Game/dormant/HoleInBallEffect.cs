// Dormant until a table throws sparks where a ball drops.
namespace Felthaven.Game.Dormant;

/// <summary>Particles where a ball drops; one effect for each pocket.</summary>
public sealed class HoleInBallEffect : Component
{
    public required Emitter[] objBallEffect { get; init; }

    /// <summary>Null where the table has none.</summary>
    public static HoleInBallEffect? Instant { get; private set; }

    protected override void OnCreated()
    {
        Instant = this;
        foreach (Emitter effect in objBallEffect) effect.On = false;
    }

    protected override void OnDestroyed() => Instant = null;

    /// <summary>From its beginning, unless it is still playing.</summary>
    public void ShowHoleInEffect(int showId, bool show)
    {
        Emitter effect = objBallEffect[showId];
        if (effect.IsPlaying) return;
        effect.On = false;
        effect.On = show;
    }
}
