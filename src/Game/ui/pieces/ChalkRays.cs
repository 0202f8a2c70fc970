namespace Felthaven.Game.Ui.Pieces;

/// <summary>Rays of chalk that draw attention to what they surround.</summary>
static class ChalkRays
{
    /// <summary>Rays at these angles, in degrees, that point outwards.</summary>
    public static IEnumerable<SceneObject> At(IEnumerable<float> angles, float away, int length = 30, int width = 4)
    {
        foreach (float angle in angles)
        {
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angle));
            Slab ray = new(Planes.White, length, width) { At = away * new Vector2(cosine, sine), Colour = Palette.Chalk };
            ray.Object.Angles = new(0f, 0f, angle);
            yield return ray;
        }
    }

    /// <summary>Rays spread evenly all around.</summary>
    public static IEnumerable<SceneObject> Ring(int count, float away, int length = 30, int width = 4) =>
        At(Enumerable.Range(0, count).Select(i => i * 360f / count), away, length, width);
}
