// Dormant until a tool draws a line through points.
namespace Felthaven.Game.Dormant;

/// <summary>The points of a line. A single point is extended in the given direction.</summary>
public readonly record struct LineData(IReadOnlyList<Vector2> Positions, Vector2 Direction = default);

/// <summary>A dotted line through markers. It keeps getting shorter, down to a minimum; the Y key makes it long again.</summary>
public sealed class CircleLine : Widget
{
    const float CircleDistanceOffset = 0.035f;

    /// <summary>A dot fills two thirds of this width. The rest is the gap to the next dot.</summary>
    const float CircleWidth = 0.035f;

    const float Dot = CircleWidth / 1.5f * Screen.UnitsPerScene;

    /// <summary>Length that the line loses in a second.</summary>
    const float TimeDilation = 0.05f;

    readonly List<Vector2> circles = [];
    readonly List<Vector2> places = [];

    /// <summary>The markers through which the line runs. They may move.</summary>
    public IReadOnlyList<SceneObject> Positions { get; init; } = [];

    public float StartLength { get; private set; } = 4f;

    public float MinimumLength { get; private set; } = 2f;

    /// <summary>The middles of the dots, in the scene.</summary>
    public IReadOnlyList<Vector2> Circles => circles;

    public void InitData(float startLength, float minimumLength) => (StartLength, MinimumLength) = (startLength, minimumLength);

    public void CreateLine(LineData line)
    {
        circles.Clear();
        float left = StartLength;
        if (line.Positions.Count == 1)
        {
            Vector2 way = line.Direction == default ? default : Vector2.Normalize(line.Direction) * left;
            Place(line.Positions[0], line.Positions[0] + way);
        }

        for (int i = 1; i < line.Positions.Count && left > 0f; i++)
        {
            (Vector2 from, Vector2 to) = (line.Positions[i - 1], line.Positions[i]);
            float length = Vector2.Distance(from, to);
            Place(from, length > left ? Vector2.Lerp(from, to, left / length) : to);
            left -= length;
        }
    }

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Y)) InitData(5f, 2f);
        StartLength = Math.Max(MinimumLength, StartLength - (Clock.Delta * TimeDilation));
        places.Clear();
        foreach (SceneObject marker in Positions) places.Add(new(marker.ScenePosition.X, marker.ScenePosition.Y));
        CreateLine(new(places));
    }

    protected override void Paint(Canvas canvas)
    {
        foreach (Vector2 middle in circles)
            canvas.Plane(Planes.White, Rect.Centred(middle * Screen.UnitsPerScene, Dot, Dot), Palette.Chalk);
    }

    /// <summary>Places as many dots as fit, from one point towards another.</summary>
    void Place(Vector2 from, Vector2 to)
    {
        float gaps = Vector2.Distance(from, to) / CircleDistanceOffset;
        circles.Add(from);
        for (int i = 1; i <= gaps; i++) circles.Add(Vector2.Lerp(from, to, i / gaps));
    }
}
