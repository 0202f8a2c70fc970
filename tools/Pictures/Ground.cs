using SkiaSharp;

namespace Felthaven.Pictures;

public static class Ground
{
    /// <summary>The share of a picture that has its most frequent colour. Very similar shades count as one.</summary>
    public static double Share(SKBitmap picture)
    {
        int[] counts = new int[1 << 15];
        foreach (SKColor colour in picture.Pixels) counts[(colour.Red >> 3 << 10) | (colour.Green >> 3 << 5) | (colour.Blue >> 3)]++;
        return (double)counts.Max() / (picture.Width * picture.Height);
    }
}
