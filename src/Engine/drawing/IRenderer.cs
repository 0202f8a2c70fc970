namespace Felthaven.Engine.Drawing;

/// <summary>Puts a painted frame on the screen, or nowhere.</summary>
public interface IRenderer
{
    /// <summary>False without a window: then no picture, letter or plane is turned into pixels either.</summary>
    bool ShowsPixels { get; }

    /// <summary>The game's picture within the window, in pixels from the window's lower left corner.</summary>
    Rect Picture { get; }

    /// <summary>Shows a frame, and returns whether nothing has changed since the last one.</summary>
    internal bool Show(Batch batch);
}

/// <summary>For tests and servers: everything is measured, laid out and ordered, and nothing is drawn.</summary>
public sealed class SilentRenderer : IRenderer
{
    /// <summary>True prepares all pictures as if there were a window, for tests and measurements.</summary>
    public bool ShowsPixels { get; init; }

    public Rect Picture { get; set; } = new(0, 0, Canvas.UnitsWide, Canvas.UnitsHigh);

    bool IRenderer.Show(Batch batch) => true;
}
