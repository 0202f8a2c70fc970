using System.Globalization;
using Felthaven.Engine.Drawing;

namespace Felthaven.Benchmarks.Ui;

/// <summary>Shows how many pixels a white ball has moved from each picture of a series to the next.</summary>
static class BallWays
{
    public static void Print(IEnumerable<string> pictures)
    {
        float[] places = [.. pictures.Select(file => Texture.Load(file)!).Select(Middle)];
        IEnumerable<string> ways = places.Skip(1)
            .Zip(places, static (next, last) => (next - last).ToString("0.0", CultureInfo.InvariantCulture));
        Console.WriteLine(string.Join("  ", ways));
    }

    /// <summary>Returns the ball's horizontal place. Nothing else on the middle line of the cloth is bright enough to count.</summary>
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
