namespace Felthaven.Core.Physics;

/// <summary>An area of the table; top is its largest y.</summary>
public record struct VRect(double left, double right, double top, double bottom)
{
    public static VRect zero => default;
    public static VRect rect_null => default;
}
