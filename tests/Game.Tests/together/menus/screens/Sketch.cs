using Felthaven.Engine.Cameras;
using SkiaSharp;

namespace Felthaven.Game.Tests.Together.Menus.Screens;

/// <summary>
/// Draws the screen with the processor alone, so that it looks the same on every machine. Balls that the graphics card lights are left out.
/// </summary>
sealed class Sketch : IRenderer
{
    /// <summary>Pixels in a stored picture. It is painted twice as large, since tiny letters would become spots.</summary>
    const int Width = 320, Height = 180, Quality = 90;

    readonly SKBitmap picture = new(new SKImageInfo(2 * Width, 2 * Height, SKColorType.Rgba8888, SKAlphaType.Premul));

    public bool ShowsPixels => true;

    public Rect Picture => new(0f, 0f, picture.Width, picture.Height);

    /// <summary>Returns a JPEG file.</summary>
    public static byte[] OfScreen()
    {
        Sketch sketch = new();
        new Painter(new Canvas(sketch, Stage.Sprites)).Paint();
        using SKBitmap small = sketch.picture.Resize(new SKSizeI(Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
        using SKData file = small.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return file.ToArray();
    }

    bool IRenderer.Show(Batch batch)
    {
        using SKCanvas canvas = new(picture);
        canvas.Clear(SKColors.Black);
        // Where two planes meet in the middle of a pixel, the processor's rounding would decide whether either covers it.
        canvas.Translate(0.01f, 0.01f);
        Dictionary<Texture, SKImage> images = [];
        for (int i = 0; i < batch.CallCount; i++)
        {
            DrawCall call = batch.Calls[i];
            if (call.Texture is not { Disposed: false } texture) continue;
            ReadOnlySpan<ushort> indices = batch.Indices.Slice(call.FirstIndex, call.IndexCount);
            int first = ushort.MaxValue, last = 0;
            foreach (ushort index in indices) (first, last) = (Math.Min(first, index), Math.Max(last, index));
            ReadOnlySpan<Vertex> corners = batch.Vertices.Slice(batch.FirstVertexOf(i) + first, last - first + 1);
            SKPoint[] places = new SKPoint[corners.Length], sources = new SKPoint[corners.Length];
            SKColor[] colours = new SKColor[corners.Length];
            for (int j = 0; j < corners.Length; j++)
            {
                places[j] = new(corners[j].Place.X, corners[j].Place.Y);
                sources[j] = new(corners[j].Source.X * texture.Width, corners[j].Source.Y * texture.Height);
                colours[j] = Straight(corners[j].Colour);
            }

            ushort[] order = new ushort[indices.Length];
            for (int j = 0; j < order.Length; j++) order[j] = (ushort)(indices[j] - first);
            if (!images.TryGetValue(texture, out SKImage? image)) images.Add(texture, image = ImageOf(texture));
            using SKShader shader = image.ToShader(
                SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
            using SKPaint paint = new() { Shader = shader };
            using SKVertices shape = SKVertices.CreateCopy(SKVertexMode.Triangles, places, sources, colours, order);
            canvas.DrawVertices(shape, SKBlendMode.Modulate, paint);
        }

        foreach (SKImage image in images.Values) image.Dispose();
        return true;
    }

    static unsafe SKImage ImageOf(Texture texture)
    {
        SKImageInfo info = new(
            texture.Width, texture.Height, SKColorType.Rgba8888, texture.IsPage ? SKAlphaType.Premul : SKAlphaType.Unpremul);
        fixed (Colour* pixels = texture.Rows(0, texture.Height)) return SKImage.FromPixelCopy(info, (nint)pixels);
    }

    static SKColor Straight(uint premultiplied)
    {
        uint alpha = premultiplied >> 24;
        return alpha == 0 ? default : new(Part(0), Part(8), Part(16), (byte)alpha);

        byte Part(int shift) => (byte)Math.Min(255, (((premultiplied >> shift) & 255) * 255 + (alpha / 2)) / alpha);
    }
}
