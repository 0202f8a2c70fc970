using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// All vector pictures of a folder and its folders, by file name in exact case. Three kinds of files:
/// <list type="bullet">
/// <item><c>coin.svg</c> is the sprite "coin".</item>
/// <item><c>ball.svg</c> with <c>ball.tsv</c> beside it is a family: each row of the table is a sprite, named by its first
/// column; the other columns fill the <c>{{places}}</c> of that name in the drawing. Values may hold places too.</item>
/// <item><c>_light.svg</c> is a part: <c>{{_light}}</c> in any drawing stands for what lies inside its svg element.</item>
/// </list>
/// Two attributes of the svg element help: <c>data-bleed</c> tells how far a shadow reaches over the edge, <c>data-slice</c>
/// how wide the borders are that keep their size when a button or frame is stretched.
/// </summary>
public sealed class SpriteBook
{
    readonly Dictionary<string, SpriteSource> sprites = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> parts = new(StringComparer.Ordinal);

    /// <summary>Only file names and tables are read here; a drawing is opened when it is first wanted.</summary>
    public SpriteBook(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string path in Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            string table = Path.ChangeExtension(path, ".tsv");
            if (name.StartsWith('_')) parts[name] = path;
            else if (File.Exists(table)) AddFamily(path, table);
            else sprites[name] = new SpriteSource(this, name, path, []);
        }
    }

    public static SpriteBook Empty { get; } = new("");

    public IReadOnlyCollection<string> Names => sprites.Keys;

    public bool Has(string name) => sprites.ContainsKey(name);

    /// <summary>The size it was drawn in, in interface units; known without a window. (0, 0) for unknown names.</summary>
    public Vector2 SizeOf(string name) => Find(name)?.Size ?? Vector2.Zero;

    /// <summary>Paints a sprite in a given size as a texture. Null for unknown names.</summary>
    public Texture? Draw(string name, int width, int height, bool mipmaps = false)
    {
        if (Find(name) is not { } source) return null;
        using SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (SKCanvas canvas = new(bitmap)) source.Paint(canvas, width, height, height / source.Size.Y);
        Texture texture = new(width, height) { Name = name, Mipmaps = mipmaps };
        texture.TakeFromTopDown(MemoryMarshal.Cast<byte, Colour>(bitmap.PeekPixels().GetPixelSpan<byte>()), premultiplied: true);
        return texture;
    }

    /// <summary>A sprite as a texture, large enough for every place that shows it. Null for unknown names.</summary>
    public Texture? Picture(string name)
    {
        Vector2 size = SizeOf(name);
        if (size == default) return null;
        size *= MathF.Min(4, 1440 / MathF.Max(size.X, size.Y));
        return Draw(name, Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y), mipmaps: true);
    }

    /// <summary>Paints a sprite as a JPEG file, for the website, which keeps only that. Null for unknown names.</summary>
    public byte[]? Jpeg(string name, int width, int height)
    {
        if (Find(name) is not { } source) return null;
        // Painted in eight bits, wide gradients would show rings; dithered they don't, and the file is smaller, too.
        using SKBitmap fine = new(new SKImageInfo(width, height, SKColorType.RgbaF16, SKAlphaType.Premul));
        using (SKCanvas canvas = new(fine)) source.Paint(canvas, width, height, height / source.Size.Y);
        source.Close();
        using SKBitmap bitmap = new(new SKImageInfo(width, height));
        using SKPaint dithered = new() { IsDither = true };
        using (SKCanvas canvas = new(bitmap)) canvas.DrawBitmap(fine, 0, 0, SKSamplingOptions.Default, dithered);
        return bitmap.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();
    }

    internal SpriteSource? Find(string name) => sprites.GetValueOrDefault(name);

    internal string? PartPath(string name) => parts.GetValueOrDefault(name);

    void AddFamily(string path, string table)
    {
        string[] rows = File.ReadAllLines(table);
        string[] columns = rows[0].Split('\t');
        foreach (string row in rows.Skip(1))
        {
            if (row.Length == 0) continue;
            string[] cells = row.Split('\t');
            Dictionary<string, string> values = new(StringComparer.Ordinal);
            for (int i = 1; i < columns.Length; i++) values[columns[i]] = i < cells.Length ? cells[i] : "";
            sprites[cells[0]] = new SpriteSource(this, cells[0], path, values);
        }
    }
}
