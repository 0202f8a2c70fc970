using SkiaSharp;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// Keeps sprites, letters and planes as pixels of the size in which they are shown. Each page is a texture, and each change
/// of texture a draw call, so now and then the atlas looks whether the picture could do with fewer pages. If so, what is seen
/// moves together, some of what was seen lately comes along, and the rest is given up.
/// </summary>
internal sealed class Atlas(bool showsPixels)
{
    const int FramesBetweenLooks = 25;

    /// <summary>After so many pictures without anything new, memory goes back to the system.</summary>
    const int FramesToRest = 1000;

    /// <summary>So much of a page can be filled before pieces of odd sizes no longer fit.</summary>
    const float Fillable = 0.75f;

    /// <summary>Pieces that aren't seen now are kept only until the page is this full. The rest stays free for the next menu.</summary>
    const float FilledByUnseen = 0.3f;

    /// <summary>
    /// With more pages the atlas gathers what is seen even while something moves on the screen. That takes some milliseconds and would
    /// show, so with fewer it waits for a still picture.
    /// </summary>
    const int MostPagesInMotion = 3;

    readonly List<AtlasPage> pages = [];

    /// <summary>The last page that became free. Fresh memory is slow, so it is kept for the next move, but not for ever.</summary>
    AtlasPage? spare;
    int lastAdded;
    float gathered;
    int pagesMade;

    /// <summary>Number of the picture that is being painted.</summary>
    public int Frame { get; private set; }

    public AtlasPage AnyPage => pages.Count > 0 ? pages[^1] : AddPage();

    /// <summary>Called before each picture. True if pieces may have been given up, so that their owners can forget them.</summary>
    /// <param name="stoodStill">The last two pictures were the same.</param>
    public bool BeginFrame(bool stoodStill)
    {
        int last = Frame++;
        if (Frame - lastAdded == FramesToRest)
        {
            LetGoOfSpare();
            FreedMemory.GiveBack();
        }

        bool mayMove = pages.Count > (stoodStill ? 1 : MostPagesInMotion);
        return mayMove && Frame % FramesBetweenLooks == 0 && GatherWhatWasSeen(last);
    }

    /// <summary>Gives up all pieces, because the window has another size now.</summary>
    public void Clear()
    {
        foreach (AtlasPage page in pages) page.Dispose();
        pages.Clear();
    }

    /// <summary>Paints a piece. The painter's origin is the piece's upper left corner.</summary>
    public AtlasPiece Add(int width, int height, Action<SKCanvas> paint)
    {
        AtlasPiece piece = new(Math.Clamp(width, 1, AtlasPage.Widest), Math.Clamp(height, 1, AtlasPage.Highest));
        lastAdded = Frame;
        if (!pages.Exists(page => page.TryPlace(piece))) AddPage().TryPlace(piece);
        piece.Page!.Paint(piece, paint);
        return piece;
    }

    /// <summary>The part of a page's usable room that the pieces seen in a frame take.</summary>
    static float PartTaken(AtlasPage page, int frame)
    {
        int area = 0;
        foreach (AtlasPiece piece in page.Pieces)
        {
            if (piece.LastUsed == frame) area += piece.Width * piece.Height;
        }

        return area / (Fillable * AtlasPage.Size * AtlasPage.Size);
    }

    bool GatherWhatWasSeen(int lastFrame)
    {
        float seen = 0f;
        foreach (AtlasPage page in pages) seen += PartTaken(page, lastFrame);
        // Pieces of odd sizes may need more pages than their area suggests. Moving almost the same pieces again, as a caret blinks, gains
        // nothing.
        if (pages.Count <= MathF.Ceiling(seen) || MathF.Abs(seen - gathered) < 0.01f) return false;
        Gather(lastFrame, seen);
        gathered = seen;
        return true;
    }

    /// <summary>
    /// Brings all pieces of the last picture onto one page, if they fit. The emptiest page was begun when the others were full,
    /// so the newest pieces stand there already and the others join them; without room for all, every piece moves to a fresh page.
    /// </summary>
    void Gather(int lastFrame, float seen)
    {
        AtlasPage[] former = [.. pages.OrderBy(page => page.Filled)];
        pages.Clear();
        if (former[0].Filled + seen - PartTaken(former[0], lastFrame) < 1f)
        {
            pages.Add(former[0]);
            former = former[1..];
        }

        ILookup<bool, AtlasPiece> pieces = former.SelectMany(page => page.Pieces).ToLookup(piece => piece.LastUsed == lastFrame);
        // Pieces of like height fill a page best side by side.
        foreach (AtlasPiece one in pieces[true].OrderByDescending(piece => piece.Height))
        {
            if (!AnyPage.TryTake(one)) AddPage().TryTake(one);
        }

        foreach (AtlasPiece one in pieces[false].OrderByDescending(piece => piece.LastUsed))
        {
            if (AnyPage.Filled > FilledByUnseen) break;
            AnyPage.TryTake(one);
        }

        LetGoOfSpare();
        spare = former[0];
        spare.Empty();
        foreach (AtlasPage page in former[1..]) page.Dispose();
    }

    void LetGoOfSpare()
    {
        spare?.Dispose();
        spare = null;
    }

    AtlasPage AddPage()
    {
        AtlasPage page = spare ?? new AtlasPage(++pagesMade, showsPixels);
        spare = null;
        pages.Add(page);
        return page;
    }
}
