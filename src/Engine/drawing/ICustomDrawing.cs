using System.Numerics;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// A drawing between the canvas' own ones, such as lit balls: it runs when the picture is put on the screen, after all
/// that was painted before it and before all that comes later. It may call OpenGL as it likes, but leaves the viewport and the
/// way of blending, premultiplied, as they are.
/// </summary>
public interface ICustomDrawing
{
    void Draw(GL gl, in DrawingPlace place);

    /// <summary>
    /// A frame that looks like the one before isn't drawn again. False tells that this drawing would look the same, as long
    /// as its place is the same too.
    /// </summary>
    bool MayHaveChanged => true;
}

/// <summary>Where a custom drawing belongs.</summary>
/// <param name="ToPixels">From the widget's own units to pixels of the game's picture, from its upper left corner, y down.</param>
/// <param name="Picture">The game's picture in the window, in pixels from the window's lower left corner. The viewport is set to
/// it.</param>
/// <param name="Clip">What may be seen, in pixels from the window's lower left corner. The renderer doesn't cut the drawing to it.</param>
/// <param name="Alpha">Of the widget with all its parents.</param>
public readonly record struct DrawingPlace(Matrix3x2 ToPixels, Rect Picture, Rect Clip, float Alpha);
