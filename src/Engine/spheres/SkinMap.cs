using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Spheres;

/// <summary>
/// Lays half a sphere flat so that all its parts keep their area: no pole anywhere, and the middle, where the number
/// stands, gets the most detail.
/// </summary>
static class SkinMap
{
    public const int CellSize = 256;

    /// <summary>From the middle to the rim, in texels; beyond it the other half begins, so that filters find fitting colours.</summary>
    public const float Rim = 120f;

    public const int ArtSize = 512;

    /// <summary>From art as the eye sees it to one cell of the page.</summary>
    public static void Lay(ReadOnlySpan<Colour> art, Span<Colour> cell)
    {
        const int Fine = 3;
        for (int place = 0; place < cell.Length; place++)
        {
            int red = 0, green = 0, blue = 0;
            for (int part = 0; part < Fine * Fine; part++)
            {
                float x = ((place % CellSize) + ((part % Fine) + 0.5f) / Fine - CellSize / 2f) / Rim;
                float y = ((place / CellSize) + ((part / Fine) + 0.5f) / Fine - CellSize / 2f) / Rim;
                Colour paint = art[Find(x, y)];
                red += paint.R;
                green += paint.G;
                blue += paint.B;
            }

            const int All = Fine * Fine;
            cell[place] = new Colour((byte)(red / All), (byte)(green / All), (byte)(blue / All));
        }
    }

    static int Find(float x, float y)
    {
        float far = x * x + y * y;
        float stretch = MathF.Sqrt(MathF.Max(0f, 2f - far));
        float across = far > 1f ? -x * stretch : x * stretch;
        int column = Math.Clamp((int)((across + 1f) * (ArtSize / 2)), 0, ArtSize - 1);
        int row = Math.Clamp((int)((y * stretch + 1f) * (ArtSize / 2)), 0, ArtSize - 1);
        return (row * ArtSize) + column;
    }
}
