using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Cameras;

/// <summary>
/// Quick controls for developers' tools, above everything else: a component draws them anew in each frame and learns at
/// once what was done with them. Rectangles are in units of the interface, from the middle of the screen.
/// </summary>
public sealed class Overlay
{
    static readonly Colour face = new(0x16, 0x1A, 0x23, 0xD8);
    static readonly Colour pressedFace = 0x4A546A;
    static readonly Colour writing = 0xF6F1E6;

    /// <summary>Where the last picture showed controls; a press there is not for the game.</summary>
    static readonly List<Rect> shown = [];

    readonly Canvas canvas;
    readonly Dictionary<string, TextLayout> texts = [];
    Vector2 pointer;
    Vector2 movement;
    bool wasDown;
    int control;
    int held = -1;

    internal Overlay(Canvas canvas) => this.canvas = canvas;

    public void Label(Rect rect, string text)
    {
        if (!texts.TryGetValue(text, out TextLayout? layout)) texts.Add(text, layout = new TextLayout(text, 14, Weight.SemiBold));
        canvas.Text(layout, rect, writing);
    }

    /// <summary>True in the frame in which it was clicked.</summary>
    public bool Button(Rect rect, string text)
    {
        bool mine = Holds(rect);
        canvas.Box(rect, mine ? pressedFace : face);
        Label(rect, text);
        return mine && !Pointer.Down && rect.Contains(pointer);
    }

    /// <summary>How far it was dragged in this frame.</summary>
    public Vector2 DragArea(Rect rect) => Holds(rect) && wasDown ? movement : Vector2.Zero;

    internal static bool Takes(Vector2 pixel)
    {
        Vector2 point = ToUnits(pixel);
        for (int i = 0; i < shown.Count; i++)
        {
            if (shown[i].Contains(point)) return true;
        }

        return false;
    }

    internal static void Reset() => shown.Clear();

    internal void Paint()
    {
        shown.Clear();
        if (!Stage.Machine.Developing || !Stage.Steps.WantOverlays) return;
        Vector2 now = ToUnits(Pointer.Position);
        (movement, pointer, control) = (now - pointer, now, 0);
        canvas.Place(Matrix3x2.Identity, 1f);
        Stage.Steps.RunOverlays(this);
        wasDown = Pointer.Down;
        if (!wasDown) held = -1;
    }

    /// <summary>Whether the press began on this control. Controls are told apart by the order in which they are drawn.</summary>
    bool Holds(Rect rect)
    {
        int number = control++;
        shown.Add(rect);
        if (Pointer.Down && !wasDown && rect.Contains(pointer)) held = number;
        return held == number;
    }

    static Vector2 ToUnits(Vector2 pixel) => (pixel - Screen.Size / 2f) / Screen.PixelsPerUnit;
}
