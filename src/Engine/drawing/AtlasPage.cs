using System.IO.MemoryMappedFiles;
using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>One large texture with many pieces. What is painted from one page needs one draw call.</summary>
internal sealed unsafe class AtlasPage : IDisposable
{
    public const int Size = 2048;

    /// <summary>The longest side that a picture or plane may have, in pixels, without the margin for its shadow.</summary>
    public const int LargestPiece = 1920;

    /// <summary>Clear pixels all around a piece: smooth scaling must not catch the neighbour.</summary>
    public const int Air = 2;

    /// <summary>
    /// Pixels on each side of a white corner. Lines and plain boxes are drawn from it, so that they need no draw call of their own.
    /// </summary>
    const int White = 4;

    /// <summary>A wider or higher piece doesn't fit, however empty the page is.</summary>
    public const int Widest = Size - (2 * Air), Highest = Widest - White;

    readonly List<(int Y, int Height, int Used)> shelves = [];
    readonly List<AtlasPiece> pieces = [];

    /// <summary>
    /// The pixels lie in memory straight from the system: <see cref="Dispose"/> gives it back at once, and rows that were never
    /// painted take none.
    /// </summary>
    readonly MemoryMappedFile? memory;
    readonly MemoryMappedViewAccessor? view;
    readonly Colour* pixels;
    int top = White;

    /// <param name="showsPixels">False without a window: pieces get their places, but nothing is painted.</param>
    public AtlasPage(int number, bool showsPixels)
    {
        Texture = new Texture(Size, Size, $"page {number}", this);
        if (!showsPixels) return;
        memory = MemoryMappedFile.CreateNew(null, (long)Size * Size * sizeof(Colour));
        view = memory.CreateViewAccessor();
        byte* first = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref first);
        pixels = (Colour*)first;
        for (int row = 0; row < White; row++) Rows(row, row + 1)[..White].Fill(Colour.White);
        Texture.MarkChanged(0, White);
    }

    public Texture Texture { get; }

    public List<AtlasPiece> Pieces => pieces;

    /// <summary>Part of the page that is taken, from 0 to 1.</summary>
    public float Filled => top / (float)Size;

    public Span<Colour> Rows(int from, int to) => new(pixels + (from * Size), (to - from) * Size);

    public bool TryPlace(AtlasPiece piece)
    {
        int width = piece.Width + 2 * Air, height = piece.Height + 2 * Air;
        int best = -1;
        for (int i = 0; i < shelves.Count; i++)
        {
            (int _, int shelfHeight, int used) = shelves[i];
            if (shelfHeight < height || shelfHeight > height * 5 / 4 + 4 || used + width > Size) continue;
            if (best < 0 || shelfHeight < shelves[best].Height) best = i;
        }

        if (best < 0)
        {
            if (top + height > Size) return false;
            best = shelves.Count;
            int rounded = Math.Min((height + 3) & ~3, Size - top);
            shelves.Add((top, rounded, 0));
            top += rounded;
        }

        (int y, int _, int x) = shelves[best];
        shelves[best] = shelves[best] with { Used = x + width };
        pieces.Add(piece);
        (piece.Page, piece.X, piece.Y) = (this, x + Air, y + Air);
        return true;
    }

    /// <summary>The painter's origin is the piece's upper left corner.</summary>
    public void Paint(AtlasPiece piece, Action<SKCanvas> paint)
    {
        if (pixels == null) return;
        // A page that is used again still holds old pixels.
        for (int row = -Air; row < piece.Height + Air; row++) RowOf(piece, row).Clear();
        SKImageInfo info = new(piece.Width, piece.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKSurface surface = SKSurface.Create(info, (nint)(pixels + (piece.Y * Size) + piece.X), Size * sizeof(Colour));
        paint(surface.Canvas);
        surface.Canvas.Flush();
        MarkChanged(piece);
    }

    /// <summary>Takes a piece over from another page. False where it finds no room.</summary>
    public bool TryTake(AtlasPiece piece)
    {
        (AtlasPage from, int x, int y) = (piece.Page!, piece.X, piece.Y);
        if (!TryPlace(piece)) return false;
        if (pixels == null) return true;
        for (int row = -Air; row < piece.Height + Air; row++)
        {
            from.Rows(y + row, y + row + 1).Slice(x - Air, piece.Width + 2 * Air).CopyTo(RowOf(piece, row));
        }

        MarkChanged(piece);
        return true;
    }

    /// <summary>Gives up all pieces that are still on the page, so that it can be filled anew.</summary>
    public void Empty()
    {
        foreach (AtlasPiece piece in pieces)
        {
            if (piece.Page == this) piece.Page = null;
        }

        pieces.Clear();
        shelves.Clear();
        top = White;
    }

    public void Dispose()
    {
        Empty();
        Texture.Dispose();
        if (view == null) return;
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        memory!.Dispose();
    }

    void MarkChanged(AtlasPiece piece) => Texture.MarkChanged(piece.Y - Air, piece.Y + piece.Height + Air);

    /// <summary>A row of the piece with the air beside it.</summary>
    Span<Colour> RowOf(AtlasPiece piece, int row) => Rows(piece.Y + row, piece.Y + row + 1).Slice(piece.X - Air, piece.Width + 2 * Air);
}
