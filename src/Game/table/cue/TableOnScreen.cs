using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Cue;

/// <summary>Where things of the table lie in the interface. The table lies on its side: its y runs to the right, its x downwards.</summary>
static class TableOnScreen
{
    public static Vector2 Place(Vect point) => new(
        (float)(point.y * TableCamera.UnitsPerMetre), (float)(-point.x * TableCamera.UnitsPerMetre) - TableCamera.BelowMiddle);
}
