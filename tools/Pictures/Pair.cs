using SkiaSharp;

namespace Felthaven.Pictures;

/// <summary>Compares two pictures of the same place, drawn by two versions of the game.</summary>
public static class Pair
{
    /// <summary>The edges of shapes differ by less than this from one run to the next; a changed letter differs by more.</summary>
    const int noise = 24;

    /// <summary>The share of pixels that differ visibly; 1 if the sizes differ.</summary>
    public static double Difference(SKBitmap before, SKBitmap after)
    {
        if (before.Width != after.Width || before.Height != after.Height) return 1;
        SKColor[] left = before.Pixels, right = after.Pixels;
        int different = 0;
        for (int i = 0; i < left.Length; i++)
        {
            (SKColor one, SKColor other) = (left[i], right[i]);
            int apart = Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
            if (apart > noise) different++;
        }

        return (double)different / left.Length;
    }

    public static void SaveSheet(SKBitmap before, SKBitmap after, string file)
    {
        const int gap = 12;
        using SKBitmap sheet = new(before.Width + gap + after.Width, Math.Max(before.Height, after.Height));
        using (SKCanvas canvas = new(sheet))
        {
            canvas.Clear(SKColors.White);
            canvas.DrawBitmap(before, 0, 0, SKSamplingOptions.Default);
            canvas.DrawBitmap(after, before.Width + gap, 0, SKSamplingOptions.Default);
        }

        using FileStream stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
    }
}
