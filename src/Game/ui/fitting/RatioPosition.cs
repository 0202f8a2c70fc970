using static Felthaven.Game.Ui.Fitting.ScreenDevice;

namespace Felthaven.Game.Ui.Fitting;

/// <summary>Stands elsewhere on some screens: <c>new RatioPosition { Places = { [RatioTypes.r4x3] = new(0, 40, 0) } }</c></summary>
public sealed class RatioPosition : Component
{
    public Dictionary<RatioTypes, Vector3> Places { get; } = [];

    protected override void OnCreated()
    {
        if (Places.TryGetValue(RatioType, out Vector3 place)) Object.Position = place;
    }
}
