using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>A card, a row or a panel of a fixed size. What lies on it gets its place as the design pictures measure it:
/// <code>new Label("", TextStyles.Item) { Pivot = Pivot.Left, At = sheet.Place(22, 336) }</code>
/// </summary>
public readonly record struct Sheet(int Width, int Height)
{
    /// <summary>
    /// Turns a place that is measured to the right and down from the upper left corner into one for <see cref="Component.At"/>, which
    /// counts from the middle.
    /// </summary>
    public Vector2 Place(float right, float down) => new(right - Width / 2f, Height / 2f - down);
}
