// Dormant until a screen of another shape than 16:9 gets a layout of its own, in place of bars.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Stands elsewhere on some screens: <c>new RatioPosition { Places = { [RatioTypes.r4x3] = new(0, 40, 0) } }</c></summary>
public sealed class RatioPosition : Component
{
    public Dictionary<RatioTypes, Vector3> Places { get; } = [];

    protected override void OnCreated()
    {
        if (Places.TryGetValue(RatioType, out Vector3 place)) Object.Position = place;
    }
}
