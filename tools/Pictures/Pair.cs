using SkiaSharp;

namespace Felthaven.Pictures;

/// <summary>One place, drawn by two versions of the game.</summary>
public static class Pair
{
    /// <summary>Edges are drawn a shade apart from one run to the next; a changed letter is further off than this.</summary>
    const int noise = 24;

    /// <summary>Which share of the pixels one can tell apart; all of them where the sizes differ.</summary>
    public static double Difference(SKBitmap before, SKBitmap after)
    {
        if (before.Width != after.Width || before.Height != after.Height) return 1;
        SKColor[] left = before.Pixels, right = after.Pixels;
        int different = 0;
        for (int i = 0; i < left.Length; i++)
            if (Math.Abs(left[i].Red - right[i].Red) + Math.Abs(left[i].Green - right[i].Green) + Math.Abs(left[i].Blue - right[i].Blue) > noise) different++;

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
