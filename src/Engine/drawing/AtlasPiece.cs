using System.Numerics;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// A picture on the atlas, held by the owner that had it painted. Between two frames the atlas may move it to another page or give it up;
/// if it was given up, the owner has it painted anew.
/// </summary>
internal sealed class AtlasPiece(int width, int height)
{
    public int Width => width;

    public int Height => height;

    /// <summary>Null: the piece was given up.</summary>
    public AtlasPage? Page { get; set; }

    public int X { get; set; }

    public int Y { get; set; }

    /// <summary>The frame in which it was last drawn.</summary>
    public int LastUsed { get; set; }

    /// <summary>Its upper left and lower right corner, in fractions of the page.</summary>
    public (Vector2 From, Vector2 To) Source => (new Vector2(X, Y) / AtlasPage.Size, new Vector2(X + width, Y + height) / AtlasPage.Size);
}
