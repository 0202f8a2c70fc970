// Dormant until a panel without a ScrollView has to spring back when it is pulled too far.
namespace Felthaven.Game.Dormant;

/// <summary>Springs a pulled panel back as soon as it passes the limit on one of its sides. A side that is null has no limit.</summary>
public sealed class PanelLimit : Component
{
    public float Strength { get; set; } = 10f;

    /// <summary><c>At</c> is the largest x that the panel may reach, <c>Offset</c> how far from there it comes to rest.</summary>
    public (float At, float Offset)? Left { get; set; }

    public (float At, float Offset)? Right { get; set; }

    public (float At, float Offset)? Top { get; set; }

    public (float At, float Offset)? Bottom { get; set; }

    protected override void OnFrame()
    {
        if (Object.Get<Panel>() is not { } panel) return;
        if (Left is { } left && At.X > left.At) Spring(panel, new Vector2(left.At + left.Offset, 0f));
        if (Right is { } right && At.X < right.At) Spring(panel, new Vector2(right.At + right.Offset, 0f));
        if (Top is { } top && At.Y > top.At) Spring(panel, new Vector2(0f, top.At + top.Offset));
        if (Bottom is { } bottom && At.Y < bottom.At) Spring(panel, new Vector2(0f, bottom.At + bottom.Offset));
    }

    void Spring(Panel panel, Vector2 to) => PanelSpring.Begin(panel, to, Strength);
}
