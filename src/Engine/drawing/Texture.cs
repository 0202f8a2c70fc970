using System.Runtime.InteropServices;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// A picture made of pixels. Rows count from the bottom, as everything on the screen does. It can be made, read and changed without a
/// window; it reaches the graphics card when it is drawn.
/// </summary>
public sealed class Texture : IDisposable
{
    /// <summary>
    /// Every graphics card takes a picture of this size. Larger ones are refused: a file of a few bytes can claim to hold a picture that
    /// fills the memory.
    /// </summary>
    const int LargestSide = 4096;

    readonly Colour[] pixels;
    readonly AtlasPage? page;

    public Texture(int width, int height, Colour colour = default)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        Width = width;
        Height = height;
        pixels = new Colour[width * height];
        if (colour != default) Array.Fill(pixels, colour);
        ChangedRows = (0, height);
    }

    /// <summary>A page of the atlas: colours are premultiplied with alpha, and the highest row comes first.</summary>
    internal Texture(int width, int height, string name, AtlasPage page)
    {
        Width = width;
        Height = height;
        Name = name;
        this.page = page;
        pixels = [];
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Smaller copies for pictures that are shown much smaller than they are.</summary>
    public bool Mipmaps { get; init; }

    /// <summary>Shown without blending between pixels: where the processor draws, that takes only half the time.</summary>
    public bool Exact { get; init; }

    /// <summary>Given back: it draws nothing from now on.</summary>
    public bool Disposed { get; private set; }

    /// <summary>A name for logs and tests; nothing depends on it.</summary>
    public string Name { get; init; } = "";

    public Colour this[int x, int y]
    {
        get => pixels[Index(x, y)];
        set
        {
            pixels[Index(x, y)] = value;
            MarkChanged(y, y + 1);
        }
    }

    /// <summary>Null where there is no such file, or no picture in it.</summary>
    public static Texture? Load(string path, bool mipmaps = false)
    {
        try { return File.Exists(path) ? Decode(File.ReadAllBytes(path), mipmaps) : null; }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>Reads a picture file, such as a PNG or JPEG; null for bytes that hold none, and for huge pictures.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes, bool mipmaps = false)
    {
        if (bytes.IsEmpty) return null;
        using SKData data = SKData.CreateCopy(bytes);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec?.Info is not { Width: >= 1 and <= LargestSide, Height: >= 1 and <= LargestSide }) return null;
        SKImageInfo info = new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using SKBitmap bitmap = new(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return null;
        Texture texture = new(info.Width, info.Height) { Mipmaps = mipmaps };
        texture.TakeFromTopDown(MemoryMarshal.Cast<byte, Colour>(bitmap.GetPixelSpan()));
        return texture;
    }

    /// <summary>All pixels, the lowest row first.</summary>
    public Colour[] ReadPixels() => [.. pixels];

    public void WritePixels(int x, int y, int width, int height, ReadOnlySpan<Colour> colours)
    {
        for (int row = 0; row < height; row++)
        {
            colours.Slice(row * width, width).CopyTo(pixels.AsSpan(Index(x, y + row), width));
        }

        MarkChanged(y, y + height);
    }

    /// <summary>A copy of another size. Each new pixel is the average of an area of its own size, around its lower left corner.</summary>
    public Texture Scaled(int width, int height, bool mipmaps = false)
    {
        Texture copy = new(width, height) { Mipmaps = mipmaps, Name = Name };
        for (int y = 0; y < height; y++)
        {
            (int bottom, int top) = Covered(y, height, Height);
            for (int x = 0; x < width; x++)
            {
                (int left, int right) = Covered(x, width, Width);
                copy.pixels[copy.Index(x, y)] = Average(left, bottom, right, top);
            }
        }

        return copy;

        static (int From, int To) Covered(int place, int size, int oldSize)
        {
            float corner = place / (float)size * oldSize, half = oldSize / (float)size / 2f;
            return (Math.Max((int)MathF.Floor(corner - half), 0), Math.Min((int)MathF.Ceiling(corner + half), oldSize));
        }
    }

    public Texture Scaled(float factor, bool mipmaps = false) =>
        Scaled((int)MathF.Round(Width * factor), (int)MathF.Round(Height * factor), mipmaps);

    public byte[] ToPng()
    {
        using SKImage image = ToImage();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void SavePng(string path) => File.WriteAllBytes(path, ToPng());

    /// <summary>Frees the memory on the graphics card. Drawing a disposed picture draws nothing.</summary>
    public void Dispose()
    {
        if (Disposed) return;
        Disposed = true;
        if (GraphicsId != 0) TextureStore.GiveBack(GraphicsId);
        GraphicsId = 0;
    }

    /// <summary>The renderer's number for it; 0 before it is first drawn.</summary>
    internal uint GraphicsId { get; set; }

    /// <summary>Rows that the graphics card doesn't have yet, in the order of the pixels; the end is not included.</summary>
    internal (int From, int To) ChangedRows { get; set; }

    /// <summary>The graphics card has all of it.</summary>
    internal bool IsUploaded => GraphicsId != 0 && ChangedRows.From >= ChangedRows.To;

    internal bool IsPage => page != null;

    internal Span<Colour> Rows(int from, int to) => page != null ? page.Rows(from, to) : pixels.AsSpan(from * Width, (to - from) * Width);

    internal void TakeFromTopDown(ReadOnlySpan<Colour> rows, bool premultiplied = false)
    {
        for (int row = 0; row < Height; row++)
        {
            rows.Slice((Height - 1 - row) * Width, Width).CopyTo(pixels.AsSpan(row * Width));
        }

        for (int i = 0; premultiplied && i < pixels.Length; i++) pixels[i] = pixels[i].Straight;
        MarkChanged(0, Height);
    }

    internal void MarkChanged(int from, int to) => ChangedRows = ChangedRows.From >= ChangedRows.To
        ? (from, to)
        : (Math.Min(ChangedRows.From, from), Math.Max(ChangedRows.To, to));

    Colour Average(int left, int bottom, int right, int top)
    {
        int r = 0, g = 0, b = 0, a = 0, count = (right - left) * (top - bottom);
        for (int y = bottom; y < top; y++)
        {
            foreach (Colour pixel in pixels.AsSpan(Index(left, y), right - left))
                (r, g, b, a) = (r + pixel.R, g + pixel.G, b + pixel.B, a + pixel.A);
        }

        return new Colour(Share(r), Share(g), Share(b), Share(a));

        byte Share(int sum) => (byte)((sum + count / 2) / count);
    }

    int Index(int x, int y)
    {
        if ((uint)x >= (uint)Width || (uint)y >= (uint)Height) throw new ArgumentOutOfRangeException(nameof(x), $"No pixel {x}, {y}.");
        return (y * Width) + x;
    }

    unsafe SKImage ToImage()
    {
        Colour[] rows = new Colour[pixels.Length];
        for (int row = 0; row < Height; row++) pixels.AsSpan(row * Width, Width).CopyTo(rows.AsSpan((Height - 1 - row) * Width));
        fixed (Colour* first = rows)
        {
            return SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)first);
        }
    }
}
