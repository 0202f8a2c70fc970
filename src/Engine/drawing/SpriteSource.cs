using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Felthaven.Engine.Drawing;

/// <summary>One vector picture: its text with all places filled, its size, and its drawing once it is needed.</summary>
internal sealed partial class SpriteSource(SpriteBook book, string name, string path, Dictionary<string, string> values)
{
    const int DeepestPart = 8;

    string? text;
    Vector2? size;
    float bleed;
    float slice;
    SKPicture? drawing;

    public Vector2 Size
    {
        get
        {
            if (size == null) ReadSize();
            return size!.Value;
        }
    }

    /// <summary>How far the drawing reaches over its edge, such as a shadow: <c>data-bleed</c> on the svg element.</summary>
    public float Bleed => Size == default ? 0 : bleed;

    /// <summary>Its corners keep their size when it is stretched, as those of buttons do: <c>data-slice</c> gives their width.</summary>
    public bool IsSliced => Size != default && slice > 0;

    /// <summary>Lets go of the drawing and its text, which take far more room than what is painted of them.</summary>
    public void Close()
    {
        drawing?.Dispose();
        drawing = null;
        text = null;
    }

    /// <summary>Paints it in a size given in pixels, from the canvas' origin to the right and down.</summary>
    /// <param name="scale">Pixels of a unit, for the borders that keep their size.</param>
    public void Paint(SKCanvas canvas, int width, int height, float scale)
    {
        if (Size == default) return;
        drawing ??= Read(Text);
        if (slice > 0)
        {
            PaintSliced(canvas, drawing, width, height, scale);
            return;
        }

        canvas.Scale(width / Size.X, height / Size.Y);
        canvas.DrawPicture(drawing);
    }

    /// <summary>Keeps only the drawing commands: the reader's own model of the drawing is ten times as large.</summary>
    static SKPicture Read(string svg)
    {
        using SKSvg reader = new();
        reader.Settings.TypefaceProviders?.Insert(0, new SpriteTypefaces());
        reader.FromSvg(svg);
        using SKPictureRecorder recorder = new();
        SKCanvas canvas = recorder.BeginRecording(reader.Picture?.CullRect ?? SKRect.Empty);
        if (reader.Picture != null) canvas.DrawPicture(reader.Picture);
        return recorder.EndRecording();
    }

    /// <summary>Nine fields: the corners keep their size, the rest stretches between them.</summary>
    void PaintSliced(SKCanvas canvas, SKPicture picture, int width, int height, float scale)
    {
        (float From, float To, float Start, float End)[] columns = Fields(Size.X, width, scale), rows = Fields(Size.Y, height, scale);
        foreach ((float top, float bottom, float y, float below) in rows)
        {
            foreach ((float left, float right, float x, float beyond) in columns)
            {
                if (beyond <= x || below <= y) continue;
                canvas.Save();
                canvas.ClipRect(new SKRect(x, y, beyond, below));
                canvas.Translate(x, y);
                canvas.Scale((beyond - x) / (right - left), (below - y) / (bottom - top));
                canvas.Translate(-left, -top);
                canvas.DrawPicture(picture);
                canvas.Restore();
            }
        }
    }

    (float From, float To, float Start, float End)[] Fields(float drawn, float length, float scale)
    {
        float border = MathF.Round(MathF.Min(slice * scale, length / 2)), over = MathF.Ceiling(bleed * scale);
        return
        [
            (-bleed, slice, -over, border),
            (slice, drawn - slice, border, length - border),
            (drawn - slice, drawn + bleed, length - border, length + over),
        ];
    }

    string Text => text ??= Fill(File.ReadAllText(path), 0);

    string Fill(string source, int depth) => Places().Replace(source, place =>
    {
        string key = place.Groups[1].Value;
        if (values.TryGetValue(key, out string? value)) return depth < DeepestPart ? Fill(value, depth + 1) : value;
        if (depth < DeepestPart && book.PartPath(key) is { } part) return Fill(InnerText(File.ReadAllText(part)), depth + 1);
        throw new InvalidDataException($"{Path.GetFileName(path)} has no value for {{{{{key}}}}} in \"{name}\".");
    });

    static string InnerText(string svg)
    {
        int start = svg.IndexOf('>', svg.IndexOf("<svg", StringComparison.Ordinal)) + 1;
        return svg[start..svg.LastIndexOf("</svg>", StringComparison.Ordinal)];
    }

    void ReadSize()
    {
        using XmlReader reader = XmlReader.Create(new StringReader(Text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        string[] box = (reader.GetAttribute("viewBox") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        Vector2 own = box.Length == 4 ? new Vector2(Number(box[2]), Number(box[3])) : Vector2.Zero;
        size = new Vector2(Number(reader.GetAttribute("width"), own.X), Number(reader.GetAttribute("height"), own.Y));
        bleed = Number(reader.GetAttribute("data-bleed"));
        slice = Number(reader.GetAttribute("data-slice"));
    }

    static float Number(string? text, float otherwise = 0) =>
        float.TryParse(text?.Replace("px", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : otherwise;

    [GeneratedRegex(@"\{\{([^{}]+)\}\}")]
    private static partial Regex Places();
}
