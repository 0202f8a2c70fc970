using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Effects;

/// <summary>Where a ball drops, the pocket's rim catches the lamp for a moment.</summary>
public sealed class HoleInBallEffect : Component
{
    readonly PocketLight[] objBallEffect = [.. TableShape.Pockets.Select(static pocket => new PocketLight(pocket))];

    public HoleInBallEffect() => Children = [.. objBallEffect];

    /// <summary>Null where the table has no pockets.</summary>
    public static HoleInBallEffect? Instant { get; private set; }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    /// <summary>From its beginning, unless it still shines.</summary>
    /// <param name="showId">The pocket, 0 to 5, as the screen shows them.</param>
    /// <param name="show">False leaves it dark.</param>
    public void ShowHoleInEffect(int showId, bool show)
    {
        if (!objBallEffect[showId].On) objBallEffect[showId].On = show;
    }
}
