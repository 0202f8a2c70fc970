using Felthaven.Engine.Drawing;
using SkiaSharp;
using Svg.Skia;

namespace Felthaven.Engine.Scenery;

/// <summary>SVG, read once and turned into pixels in any size.</summary>
sealed class VectorArt : IDisposable
{
    readonly SKSvg art = new();
    readonly SKPath? openings;

    /// <summary>
    /// Art with letters can only be read on the main thread, because the fonts live there. Openings are cut out of the
    /// whole: a path in the art's units.
    /// </summary>
    public VectorArt(string svg, string openings = "")
    {
        art.Settings.TypefaceProviders?.Insert(0, new SpriteTypefaces());
        art.FromSvg(svg);
        if (openings != "") this.openings = SKPath.ParseSvgPathData(openings);
    }

    /// <summary>The view box fills the picture; rows count from the top. Works on any thread, and on several at once.</summary>
    public void Paint(int width, int height, Colour[] pixels)
    {
        const int Rows = 180;
        if (art.Picture is not { } picture) return;
        Parallel.For(0, (height + Rows - 1) / Rows, strip =>
        {
            int top = strip * Rows;
            SKImageInfo size = new(width, Math.Min(Rows, height - top), SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKSurface fine = SKSurface.Create(size.WithColorType(SKColorType.RgbaF16));
            fine.Canvas.Translate(0f, -top);
            fine.Canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
            Paint(fine.Canvas, picture);

            // Wide dark gradients would show their steps in eight bits; with the last bit scattered, nobody sees them.
            using SKSurface surface = SKSurface.Create(size);
            using SKPaint scattered = new() { IsDither = true, BlendMode = SKBlendMode.Src };
            surface.Canvas.DrawSurface(fine, 0f, 0f, scattered);
            Read(surface, size, pixels.AsSpan(top * width));
        });
    }

    void Paint(SKCanvas canvas, SKPicture picture)
    {
        canvas.DrawPicture(picture);
        if (openings == null) return;
        if (art.SourceDocument?.ViewBox is { } box) canvas.Translate(-box.MinX, -box.MinY);
        using SKPaint cut = new() { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        canvas.DrawPath(openings, cut);
    }

    static unsafe void Read(SKSurface surface, SKImageInfo size, Span<Colour> pixels)
    {
        fixed (Colour* first = pixels) surface.ReadPixels(size.WithAlphaType(SKAlphaType.Unpremul), (nint)first, size.RowBytes, 0, 0);
    }

    public void Dispose()
    {
        art.Dispose();
        openings?.Dispose();
    }
}
