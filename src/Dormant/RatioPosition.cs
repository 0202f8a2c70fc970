// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Moves its object on screens of certain shapes: <c>new RatioPosition { Places = { [RatioTypes.r4x3] = new(0, 40, 0) } }</c>
/// </summary>
public sealed class RatioPosition : Component
{
    public Dictionary<RatioTypes, Vector3> Places { get; } = [];

    protected override void OnCreated()
    {
        if (Places.TryGetValue(RatioType, out Vector3 place)) Object.Position = place;
    }
}
