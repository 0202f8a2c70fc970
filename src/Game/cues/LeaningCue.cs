namespace Felthaven.Game.Cues;

/// <summary>
/// Draws a slanting cue that is cut off at the edges of its card. To cut off a rotated picture, each card would need a panel of its own.
/// </summary>
sealed class LeaningCue
{
    /// <summary>The cue's length divided by its thickness, as at the table.</summary>
    const float LengthOfThickness = 40f;

    /// <summary>Thickness and softness of the shadow, as shares of the cue's thickness.</summary>
    const float ShadowThick = 0.7f, ShadowSoft = 0.8f;

    static readonly Colour shadow = Palette.Ink0.WithAlpha(0.3f);
    static readonly Vector2[] sources = [new(0f, 0f), new(0f, 1f), new(1f, 1f), new(1f, 0f)];
    static readonly ushort[] triangles = [0, 1, 2, 0, 2, 3];

    readonly float thickness;
    readonly Vector2 end;
    readonly Vector2[] corners;

    /// <param name="angle">In degrees; at 0 the cue lies with its tip to the right.</param>
    public LeaningCue(float angle, float length)
    {
        Angle = angle;
        thickness = length / LengthOfThickness;
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angle));
        end = new Vector2(cosine, sine) * length / 2f;
        Vector2 up = new Vector2(-sine, cosine) * thickness / 2f;
        corners = [-end - up, up - end, end + up, end - up];
    }

    public float Angle { get; }

    public void Paint(Canvas canvas, Texture cue, Vector2 middle, Colour tint)
    {
        Vector2 below = middle + new Vector2(0.4f, -0.3f) * thickness;
        for (int i = 1; i <= 2; i++)
            canvas.Line(below - end, below + end, ShadowThick * thickness, shadow.Faded(tint.Alpha), ShadowSoft * i * thickness);
        Span<Vector2> placed = stackalloc Vector2[4];
        for (int i = 0; i < placed.Length; i++) placed[i] = middle + corners[i];
        canvas.Mesh(cue, placed, sources, triangles, tint);
    }
}
