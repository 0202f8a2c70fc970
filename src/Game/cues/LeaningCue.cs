namespace Felthaven.Game.Cues;

/// <summary>
/// Draws a cue that leans through a card and ends at its edges. A turned picture would need a panel for each card to be cut.
/// </summary>
sealed class LeaningCue
{
    static readonly Vector2 shadowOffset = new(16f, -12f);
    static readonly Colour shadow = Palette.Ink0.WithAlpha(0.36f);
    static readonly Vector2[] sources = [new(0f, 0f), new(0f, 1f), new(1f, 1f), new(1f, 0f)];
    static readonly ushort[] triangles = [0, 1, 2, 0, 2, 3];

    readonly Vector2[] corners;

    /// <param name="angle">In degrees; the tip is to the right of a lying cue.</param>
    public LeaningCue(float angle, float length, float thickness)
    {
        Angle = angle;
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angle));
        Vector2 along = new Vector2(cosine, sine) * length / 2f, up = new Vector2(-sine, cosine) * thickness / 2f;
        corners = [-along - up, up - along, along + up, along - up];
    }

    public float Angle { get; }

    public void Paint(Canvas canvas, Texture cue, Vector2 middle, Colour tint)
    {
        Paint(middle + shadowOffset, shadow);
        Paint(middle, tint);

        void Paint(Vector2 at, Colour colour)
        {
            Span<Vector2> placed = stackalloc Vector2[4];
            for (int i = 0; i < placed.Length; i++) placed[i] = at + corners[i];
            canvas.Mesh(cue, placed, sources, triangles, colour);
        }
    }
}
