using System.Runtime.CompilerServices;

namespace Felthaven.Engine.Drawing;

/// <summary>A colour at a place on the way from top (0) to bottom (1).</summary>
public readonly record struct GradientStop(float At, Colour Colour);

/// <summary>A blurred shadow: how far down it falls, how soft it is, and how much smaller than the plane on each side.</summary>
public readonly record struct PlaneShadow(float Down, float Blur, float Alpha, float Inset = 0);

/// <summary>A line just inside the edge, often fading from top to bottom.</summary>
public readonly record struct EdgeLine(float Width, params GradientStop[] Colours);

/// <summary>A pool of light on cloth: its middle as a part of width and height, its reach as a part of the width.</summary>
public readonly record struct LightPool(float X, float Y, float Reach, Colour Light, Colour Dark, float InnerShade = 0);

/// <summary>A shade over the lower part of the face, strongest at the bottom, on which texts stay readable.</summary>
public readonly record struct FootShade(float Height, Colour Colour);

/// <summary>
/// How a rounded plane looks, from its shadow to its edge light. Keep one object for each look, in a static field: the
/// canvas remembers what it has painted by the object. <c>with</c> makes a variation.
/// </summary>
public sealed record PlaneStyle
{
    /// <summary>A radius that always makes half circles at the ends.</summary>
    public const float Round = 10_000;

    public float Radius { get; init; } = 12;

    public Colour Face { get; init; }

    /// <summary>The plane's side below its face; it also lies under a face that is not opaque.</summary>
    public Colour Side { get; init; }

    /// <summary>How much of the height the side takes.</summary>
    public float Depth { get; init; }

    /// <summary>White light on the upper part of the face, 0 to 1, fading downwards.</summary>
    public float Light { get; init; }

    public PlaneShadow Shadow { get; init; }

    public EdgeLine Edge { get; init; }

    public LightPool? Pool { get; init; }

    public FootShade Foot { get; init; }

    /// <summary>Looks are told apart by the object, not by its values: quick to find in every frame.</summary>
    public bool Equals(PlaneStyle? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}
