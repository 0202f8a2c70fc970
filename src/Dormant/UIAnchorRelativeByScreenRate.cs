// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
using static Felthaven.Game.Dormant.ScreenDevice;

namespace Felthaven.Game.Dormant;

/// <summary>Gives its object's anchor another offset on screens of one shape.</summary>
public sealed class UIAnchorRelativeByScreenRate : Component
{
    public enum Rate
    {
        _2To1,
        _3To2,
        _4To3,
        _16To9,
        _16To10,
    }

    static readonly RatioTypes[] shapes = [RatioTypes.r2x1, RatioTypes.r3x2, RatioTypes.r4x3, RatioTypes.r16x9, RatioTypes.r16x10];

    public Rate ScreenRate { get; set; } = Rate._3To2;

    /// <summary>In fractions of the screen.</summary>
    public Vector2 Offset { get; set; }

    public bool CheckScreenRatio() => RatioType == shapes[(int)ScreenRate];

    protected override void OnCreated()
    {
        if (Enabled && CheckScreenRatio()) Object.Get<Anchor>()?.RelativeOffset = Offset;
    }
}
