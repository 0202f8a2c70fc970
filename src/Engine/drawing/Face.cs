using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>One font file: which letters it has, how they follow each other, and their outlines.</summary>
internal sealed class Face
{
    /// <summary>Letters are placed in thousandths of the font's size.</summary>
    public const int Measure = 1000;

    static int count;

    /// <summary>
    /// The shaper reads from the font's bytes for as long as it lives. Most fonts lie in memory already; the others are copied.
    /// </summary>
    readonly SKStreamAsset file;
    readonly byte[]? copy;
    readonly Blob blob;
    readonly HarfBuzzSharp.Face face;
    readonly Font shaper;
    readonly SKFont letters;

    public Face(SKTypeface typeface)
    {
        Typeface = typeface;
        file = typeface.OpenStream(out int index);
        nint bytes = file.GetMemoryBase();
        if (bytes == 0)
        {
            copy = GC.AllocateUninitializedArray<byte>(file.Length, pinned: true);
            file.Read(copy, copy.Length);
            bytes = Marshal.UnsafeAddrOfPinnedArrayElement(copy, 0);
        }

        blob = new Blob(bytes, file.Length, MemoryMode.ReadOnly);
        face = new HarfBuzzSharp.Face(blob, index);
        shaper = new Font(face);
        shaper.SetScale(Measure, Measure);
        shaper.SetFunctionsOpenType();
        // If a font doesn't say how high its capitals are, Skia measures them in whole pixels, which would be too coarse at a small size.
        letters = new SKFont(typeface, Measure);
        SKFontMetrics metrics = letters.Metrics;
        Ascent = -metrics.Ascent / Measure;
        Descent = metrics.Descent / Measure;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight / Measure : 0.727f;
    }

    public int Number { get; } = Interlocked.Increment(ref count);
    public SKTypeface Typeface { get; }

    /// <summary>In fractions of the font's size, as are the next two.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float CapHeight { get; }

    public bool Has(int letter) => letters.ContainsGlyph(letter);

    /// <summary>
    /// Lists the letters of a run in the order in which they were written, with kerning. Each one's position in the text counts from the
    /// start of the text, not of the run.
    /// </summary>
    public void Shape(string text, int start, int length, bool isLeftward, bool evenDigits, List<ShapedGlyph> result)
    {
        // Lists write many texts a second while they move, so the buffer is kept.
        HarfBuzzSharp.Buffer buffer = run ??= new();
        buffer.ClearContents();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        buffer.Direction = isLeftward ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer, evenDigits ? evenDigitFeatures : []);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        for (int step = 0; step < infos.Length; step++)
        {
            // The shaper lists letters from left to right.
            int i = isLeftward ? infos.Length - 1 - step : step;
            ref readonly GlyphPosition place = ref positions[i];
            (float advance, float x, float y) =
                (place.XAdvance / (float)Measure, place.XOffset / (float)Measure, place.YOffset / (float)Measure);
            result.Add(new ShapedGlyph((ushort)infos[i].Codepoint, (int)infos[i].Cluster, advance, x, y));
        }
    }

    [ThreadStatic] static HarfBuzzSharp.Buffer? run;

    static readonly Feature[] evenDigitFeatures = [new(new Tag('t', 'n', 'u', 'm'), 1)];
}

/// <summary>A letter and the distance to the one on its right, in fractions of the font's size.</summary>
internal readonly record struct ShapedGlyph(ushort Glyph, int Position, float Advance, float X, float Y);
