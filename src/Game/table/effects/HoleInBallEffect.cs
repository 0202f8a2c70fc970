using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Effects;

/// <summary>Lights up a pocket's rim for a moment when a ball drops.</summary>
public sealed class HoleInBallEffect : Component
{
    readonly PocketLight[] objBallEffect = [.. TableShape.Pockets.Select(static pocket => new PocketLight(pocket))];

    public HoleInBallEffect() => Children = [.. objBallEffect];

    /// <summary>Null where the table has no pockets.</summary>
    public static HoleInBallEffect? Instant { get; private set; }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    /// <summary>Starts a pocket's light, unless it is still on.</summary>
    /// <param name="showId">The pocket, 0 to 5, from left to right, the upper row first.</param>
    /// <param name="show">False changes nothing.</param>
    public void ShowHoleInEffect(int showId, bool show)
    {
        if (!objBallEffect[showId].On) objBallEffect[showId].On = show;
    }
}
