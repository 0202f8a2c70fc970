using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// The trophy of a cup: gold cut into flat planes, which turns under the game's lamp. The eight ball, which decides each match, lies in its
/// bowl.
/// </summary>
sealed class GoldCup : Component
{
    const int Sides = 20;
    const float BallRadius = 13.6f, BallHeight = 30f;

    /// <summary>How far the viewer looks down on the cup, so that its rim shows as an ellipse.</summary>
    static readonly (float Sine, float Cosine) view = MathF.SinCos(float.DegreesToRadians(15f));

    static readonly Vector3 lamp = Vector3.Normalize(new(-0.5f, 0.5f, 0.7f)),
        gleam = Vector3.Normalize(lamp + Vector3.UnitZ), window = Vector3.Normalize(new(0.8f, 0.1f, 0.55f));

    static readonly Vector3 dark = new(0.36f, 0.2f, 0.02f), middle = new(0.94f, 0.68f, 0.14f), light = new(1f, 0.91f, 0.6f);

    /// <summary>
    /// Outlines from below to above: how far each point lies from the cup's axis, and its height. The cup is 60 units high.
    /// </summary>
    static readonly Vector2[] foot =
        [new(9.5f, -19f), new(9f, -17.4f), new(4f, -15.6f), new(2.9f, -13.6f), new(5f, -12f), new(5f, -10.6f), new(3f, -9f)],
        bowl =
        [
            new(3f, -9f), new(7f, -6f), new(11.5f, -1f), new(15f, 6f), new(17f, 14f),
            new(17.8f, 22f), new(17.9f, 24.2f), new(19.2f, 25.6f), new(19.2f, 28f),
        ],
        inside = [new(19.2f, 28f), new(17.2f, 28f), new(16.6f, 20f), new(13f, 10f)],
        plinth = [new(18f, -32f), new(17f, -20.4f), new(15.6f, -19f), new(0f, -19f)];

    /// <summary>The middle line of a handle, from its upper end to its lower one.</summary>
    static readonly Vector2[] handle =
        [new(17.4f, 20.6f), new(24.6f, 20.8f), new(27.4f, 18.6f), new(27.2f, 13f), new(25f, 7.6f), new(20.4f, 3.2f), new(10.6f, 0.4f)];

    readonly SphereRenderer ball = new(TableView.Skins(pool: true)[8]) { Radius = BallRadius, Ground = 0x5A3C08 };
    readonly SceneObject ballPlace;

    /// <param name="on">The widget right above which the cup is drawn.</param>
    public GoldCup(Widget on)
    {
        Half back = new(this, isFront: false), front = new(this, isFront: true);
        ball.Object.Angles = new Vector3(0f, 0f, -90f);
        ballPlace = new SceneObject("Ball") { Position = new Vector3(0f, BallHeight * view.Cosine, 0f), Children = [ball] };
        Children = [Turntable, back, ballPlace, front];
        back.StandOn(on, above: 2);
        ball.StandOn(on, above: 3);
        front.StandOn(on, above: 4);
    }

    /// <summary>1 in full light, 0 in the dark.</summary>
    public float Light
    {
        get => ball.Light;
        set => ball.Light = value;
    }

    /// <summary>The cup turns with this object, around its vertical axis.</summary>
    public SceneObject Turntable { get; } = new("Turntable");

    /// <summary>How far the ball hovers over its place in the bowl, in the cup's units.</summary>
    public float BallAbove
    {
        set => ballPlace.Position = new Vector3(0f, BallHeight * view.Cosine + value, 0f);
    }

    public bool HasBall
    {
        set => ballPlace.On = value;
    }

    void Paint(Canvas canvas, bool isFront)
    {
        Quaternion turn = Turntable.Rotation;
        float angle = 2f * MathF.Atan2(turn.Y, turn.W);
        if (!isFront)
        {
            PaintHandles(canvas, angle, isFront);
            PaintBands(canvas, plinth, 4, angle + MathF.PI / 4f, isCloth: true);
            PaintSights(canvas, angle);
            PaintBands(canvas, foot, Sides, angle, isCloth: false);
            PaintBands(canvas, inside, Sides, angle, isCloth: false, frontOnly: false);
            return;
        }

        PaintBands(canvas, bowl, Sides, angle, isCloth: false);
        PaintBands(canvas, inside.AsSpan(0, 2), Sides, angle, isCloth: false, frontOnly: true);
        PaintHandles(canvas, angle, isFront);
    }

    /// <summary>Paints the planes between the points of an outline, all around the axis.</summary>
    /// <param name="frontOnly">True leaves out the planes behind the axis, false those before it.</param>
    void PaintBands(Canvas canvas, ReadOnlySpan<Vector2> outline, int sides, float angle, bool isCloth, bool? frontOnly = null)
    {
        for (int ring = 0; ring + 1 < outline.Length; ring++)
        {
            Vector2 below = outline[ring], above = outline[ring + 1], steep = Vector2.Normalize(above - below);
            for (int side = 0; side < sides; side++)
            {
                float from = angle + side * MathF.Tau / sides, to = from + MathF.Tau / sides;
                (float sine, float cosine) = MathF.SinCos((from + to) / 2f);
                if (frontOnly is { } only && only != cosine > 0f) continue;
                Vector3 outwards = new(steep.Y * sine, -steep.X, steep.Y * cosine);
                PaintPlane(
                    canvas, outwards, isCloth ? Cloth(outwards) : Gold(outwards), Around(below, from),
                    Around(below, to), Around(above, to), Around(above, from));
            }
        }
    }

    /// <summary>Paints a sight on each side of the plinth, like those on a table's rails.</summary>
    void PaintSights(Canvas canvas, float angle)
    {
        const float Away = 12.5f, High = -26f, Half = 3.6f;
        for (int side = 0; side < 4; side++)
        {
            (float sine, float cosine) = MathF.SinCos(angle + side * MathF.PI / 2f);
            Vector3 outwards = new(sine, 0f, cosine), middle = outwards * Away + Vector3.UnitY * High,
                across = new Vector3(cosine, 0f, -sine) * Half, up = Vector3.UnitY * Half;
            PaintPlane(canvas, outwards, Gold(outwards), middle - across, middle + up, middle + across, middle - up);
        }
    }

    void PaintHandles(Canvas canvas, float angle, bool isFront)
    {
        const float Thick = 1.7f, Wide = 2.3f;
        for (int side = 0; side < 2; side++)
        {
            float direction = angle + (side + 0.5f) * MathF.PI;
            (float sine, float cosine) = MathF.SinCos(direction);
            // A handle at the side is painted first, so that the bowl covers its ends.
            if (isFront != cosine > 0.5f) continue;
            Vector3 across = new(cosine, 0f, -sine);
            for (int i = 0; i + 1 < handle.Length; i++)
            {
                Vector2 one = Normal(i), two = Normal(i + 1), middle = Vector2.Normalize(one + two);
                Vector3 outwards = new(middle.X * sine, middle.Y, middle.X * cosine);
                Vector3 a = Around(handle[i] + one * Thick, direction), b = Around(handle[i + 1] + two * Thick, direction);
                Vector3 c = Around(handle[i + 1] - two * Thick, direction), d = Around(handle[i] - one * Thick, direction);
                // The sides are shaded as if they were rounded: flat ones would all have the same colour.
                Vector3 round = 0.5f * outwards;
                PaintPlane(canvas, -outwards, Gold(-outwards), d - across * Wide, c - across * Wide, c + across * Wide, d + across * Wide);
                PaintPlane(
                    canvas, across, Gold(Vector3.Normalize(across + round)), a + across * Wide,
                    b + across * Wide, c + across * Wide, d + across * Wide);
                PaintPlane(
                    canvas, -across, Gold(Vector3.Normalize(round - across)), a - across * Wide,
                    b - across * Wide, c - across * Wide, d - across * Wide);
                PaintPlane(canvas, outwards, Gold(outwards), a - across * Wide, b - across * Wide, b + across * Wide, a + across * Wide);
            }
        }

        static Vector2 Normal(int i)
        {
            Vector2 along = handle[Math.Min(i + 1, handle.Length - 1)] - handle[Math.Max(i - 1, 0)];
            return Vector2.Normalize(new Vector2(-along.Y, along.X));
        }
    }

    /// <summary>Paints a plane if its outer side can be seen.</summary>
    static void PaintPlane(Canvas canvas, Vector3 outwards, Colour colour, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (outwards.Z * view.Cosine + outwards.Y * view.Sine <= 0f) return;
        canvas.Facet([Seen(a), Seen(b), Seen(c), Seen(d)], colour);
    }

    Colour Gold(Vector3 outwards)
    {
        float lit = MathF.Max(0f, Vector3.Dot(outwards, lamp)), bright = MathF.Pow(MathF.Max(0f, Vector3.Dot(outwards, gleam)), 22f);
        Vector3 gold = lit < 0.5f ? Vector3.Lerp(dark, middle, lit * 2f) : Vector3.Lerp(middle, light, lit * 2f - 1f);
        gold += 0.5f * MathF.Pow(MathF.Max(0f, Vector3.Dot(outwards, window)), 14f) * middle;
        return Of(Vector3.Lerp(gold, Vector3.One, 0.75f * bright));
    }

    Colour Cloth(Vector3 outwards) => Of(new Vector3(0.04f, 0.48f, 0.33f) * (0.35f + 0.85f * MathF.Max(0f, Vector3.Dot(outwards, lamp))));

    Colour Of(Vector3 colour) => Colour.Of(colour.X * Light, colour.Y * Light, colour.Z * Light);

    static Vector3 Around(Vector2 point, float angle)
    {
        (float sine, float cosine) = MathF.SinCos(angle);
        return new Vector3(point.X * sine, point.Y, point.X * cosine);
    }

    static Vector2 Seen(Vector3 point) => new(point.X, point.Y * view.Cosine - point.Z * view.Sine);

    /// <summary>The parts of the cup behind the ball, or those before it.</summary>
    sealed class Half(GoldCup cup, bool isFront) : Visual
    {
        protected override void Paint(Canvas canvas) => cup.Paint(canvas, isFront);
    }
}
