using System.Globalization;
using Felthaven.Engine.Drawing;

namespace Felthaven.Benchmarks.Ui;

/// <summary>How far a white ball has come from each picture of a burst to the next, in pixels.</summary>
static class BallWays
{
    public static void Print(IEnumerable<string> pictures)
    {
        float[] places = [.. pictures.Select(file => Texture.Load(file)!).Select(Middle)];
        IEnumerable<string> ways = places.Skip(1).Zip(places, static (next, last) => (next - last).ToString("0.0", CultureInfo.InvariantCulture));
        Console.WriteLine(string.Join("  ", ways));
    }

    /// <summary>Across; only a lit ball is that bright on the cloth's middle line.</summary>
    static float Middle(Texture picture)
    {
        int high = picture.Height / 18, low = picture.Height * 44 / 100 - high / 2, aside = picture.Width / 7;
        float sum = 0f, weight = 0f;
        for (int x = aside; x < picture.Width - aside; x++)
        {
            for (int y = low; y < low + high; y++)
            {
                float light = Math.Max(0, picture[x, y].R - 120);
                sum += light * x;
                weight += light;
            }
        }

        return sum / weight;
    }
}
