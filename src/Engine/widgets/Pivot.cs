using System.Numerics;

namespace Felthaven.Engine.Widgets;

/// <summary>The point of a widget that lies on its object's place; row by row from the top left.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Centre,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Pivots
{
    /// <summary>The pivot's place inside a box of size 1, from its lower left corner.</summary>
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 * 0.5f, 1f - (int)pivot / 3 * 0.5f);
}
