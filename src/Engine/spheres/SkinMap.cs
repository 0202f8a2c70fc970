using System.Numerics;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Spheres;

/// <summary>
/// Lays half a sphere flat so that all its parts keep their area. There is no pole, and the middle, where the number stands, isn't
/// distorted.
/// </summary>
static class SkinMap
{
    public const int CellSize = 384;

    /// <summary>From the middle to the rim, in texels; beyond it the other half begins, so that filters find fitting colours.</summary>
    public const float Rim = 184f;

    public const int ArtSize = 384;

    /// <summary>Turns art, which shows the sphere as the eye sees it, into one cell of the page.</summary>
    public static void Lay(ReadOnlySpan<Colour> art, Span<Colour> cell)
    {
        for (int place = 0; place < cell.Length; place++)
        {
            float x = (place % CellSize + 0.5f - CellSize / 2f) / Rim;
            float y = (place / CellSize + 0.5f - CellSize / 2f) / Rim;
            Vector3 paint = Find(art, x, y) + new Vector3(0.5f);
            cell[place] = new Colour((byte)paint.X, (byte)paint.Y, (byte)paint.Z);
        }
    }

    static Vector3 Find(ReadOnlySpan<Colour> art, float x, float y)
    {
        float far = x * x + y * y;
        float stretch = MathF.Sqrt(MathF.Max(0f, 2f - far));
        float along = far > 1f ? -y * stretch : y * stretch;
        float column = Math.Clamp((x * stretch + 1f) * (ArtSize / 2) - 0.5f, 0f, ArtSize - 1.01f);
        float row = Math.Clamp((along + 1f) * (ArtSize / 2) - 0.5f, 0f, ArtSize - 1.01f);
        int left = (int)column, top = (int)row;
        int first = top * ArtSize + left;
        float right = column - left, down = row - top;
        Vector3 above = Paint(art[first]) * (1f - right) + Paint(art[first + 1]) * right;
        Vector3 below = Paint(art[first + ArtSize]) * (1f - right) + Paint(art[first + ArtSize + 1]) * right;
        return above * (1f - down) + below * down;
    }

    static Vector3 Paint(Colour colour) => new(colour.R, colour.G, colour.B);
}
