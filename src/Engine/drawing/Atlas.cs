using System.Numerics;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>A place on an atlas page. It is good as long as the page was not emptied since.</summary>
internal readonly record struct AtlasPiece(AtlasPage? Page, int Round, int X, int Y, int Width, int Height)
{
    public bool IsGood => Page != null && Page.Round == Round;

    /// <summary>Its upper left and lower right corner, in fractions of the page.</summary>
    public (Vector2 From, Vector2 To) Source =>
        (new Vector2(X, Y) / AtlasPage.Size, new Vector2(X + Width, Y + Height) / AtlasPage.Size);
}

/// <summary>One large texture with many pieces. What is painted from one page needs one draw call.</summary>
internal sealed class AtlasPage
{
    public const int Size = 2048;

    /// <summary>Without the margin for shadows.</summary>
    public const int LargestPiece = 1920;

    readonly List<(int Y, int Height, int Used)> shelves = [];
    int top;

    public AtlasPage(int number, bool showsPixels)
    {
        string name = $"page {number}";
        Texture = showsPixels ? new Texture(Size, Size, name) : new Texture(1, 1, name);
        Clear();
    }

    public Texture Texture { get; }

    /// <summary>Counts how often the page was emptied.</summary>
    public int Round { get; private set; }

    /// <summary>The frame in which something was last taken from here.</summary>
    public int LastUsed { get; set; }

    public void Clear()
    {
        Round++;
        shelves.Clear();
        Texture.Pixels.Clear();
        // A white corner for lines and plain boxes, so that these need no draw call of their own.
        top = 4;
        if (Texture.Width == Size)
        {
            for (int row = 0; row < 3; row++) Texture.Pixels.Slice(row * Size, 3).Fill(Colour.White);
        }

        Texture.MarkChanged(0, Texture.Height);
    }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        int best = -1;
        for (int i = 0; i < shelves.Count; i++)
        {
            (int _, int shelfHeight, int used) = shelves[i];
            if (shelfHeight < height || shelfHeight > (height * 5 / 4) + 4 || used + width > Size) continue;
            if (best < 0 || shelfHeight < shelves[best].Height) best = i;
        }

        if (best < 0 && top + height <= Size)
        {
            best = shelves.Count;
            int rounded = Math.Min((height + 3) & ~3, Size - top);
            shelves.Add((top, rounded, 0));
            top += rounded;
        }

        (x, y) = best < 0 ? (0, 0) : (shelves[best].Used, shelves[best].Y);
        if (best >= 0) shelves[best] = shelves[best] with { Used = x + width };
        return best >= 0;
    }
}

/// <summary>
/// Keeps sprites, letters and planes as pixels of the size in which they are shown. Pages that nothing was drawn from
/// for the longest time are emptied when memory runs short; what is missing then is simply painted again.
/// </summary>
internal sealed class Atlas(bool showsPixels)
{
    const int MostPages = 6;

    readonly List<AtlasPage> pages = [];

    public int Frame { get; set; }

    public AtlasPage AnyPage
    {
        get
        {
            if (pages.Count == 0) pages.Add(new AtlasPage(1, showsPixels));
            return pages[^1];
        }
    }

    /// <summary>Everything was made for another size of the window.</summary>
    public void Clear()
    {
        foreach (AtlasPage page in pages) page.Clear();
    }

    /// <summary>Paints a piece. The painter's origin is the piece's upper left corner.</summary>
    public AtlasPiece Add(int width, int height, Action<SKCanvas> paint)
    {
        width = Math.Clamp(width, 1, AtlasPage.Size - 2);
        height = Math.Clamp(height, 1, AtlasPage.Size - 6);
        (AtlasPage page, int x, int y) = Place(width + 2, height + 2);
        // One clear pixel all around: smooth scaling must not catch the neighbour.
        AtlasPiece piece = new(page, page.Round, x + 1, y + 1, width, height);
        if (showsPixels) Paint(piece, paint);
        return piece;
    }

    (AtlasPage Page, int X, int Y) Place(int width, int height)
    {
        foreach (AtlasPage page in pages)
        {
            if (page.TryPlace(width, height, out int x, out int y)) return (page, x, y);
        }

        AtlasPage? oldest = pages.Count < MostPages ? null : pages.MinBy(page => page.LastUsed);
        if (oldest != null && oldest.LastUsed < Frame) oldest.Clear();
        else pages.Add(oldest = new AtlasPage(pages.Count + 1, showsPixels));
        oldest.TryPlace(width, height, out int left, out int top);
        return (oldest, left, top);
    }

    static unsafe void Paint(in AtlasPiece piece, Action<SKCanvas> paint)
    {
        Texture texture = piece.Page!.Texture;
        SKImageInfo info = new(piece.Width, piece.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        fixed (Colour* first = &texture.Pixels[(piece.Y * AtlasPage.Size) + piece.X])
        {
            using SKSurface surface = SKSurface.Create(info, (nint)first, AtlasPage.Size * 4);
            paint(surface.Canvas);
            surface.Canvas.Flush();
        }

        texture.MarkChanged(piece.Y, piece.Y + piece.Height);
    }
}
