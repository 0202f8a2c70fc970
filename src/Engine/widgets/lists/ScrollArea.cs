using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>
/// A part of the screen whose content can be moved: a panel with its clip, a scroll view and a hit area on one object.
/// <code>new ScrollArea(424, 560) { Children = [new Grid(200, 160, perLine: 2) { Children = cards }] }</code>
/// </summary>
public sealed class ScrollArea : Component
{
    public ScrollArea(int width, int height)
    {
        With = [Panel = new Panel { Clip = Rect.Centred(width, height) }, View = new ScrollView(), new HitArea()];
    }

    public Panel Panel { get; }

    public ScrollView View { get; }

    public int Depth
    {
        get => Panel.Depth;
        set => Panel.Depth = value;
    }

    /// <summary>
    /// Over so many units at each end the content fades away. The area grows by as much, so that content at rest is never faint. Has to be
    /// set after <see cref="Sideways"/>.
    /// </summary>
    public int Fade
    {
        init
        {
            Vector2 ends = Sideways ? new Vector2(value, 0f) : new Vector2(0f, value);
            Panel.Clip = Panel.Clip!.Value.Grown(ends.X, ends.Y);
            Panel.Softness = ends;
            View.Margin += ends;
        }
    }

    /// <summary>Moves from left to right instead of up and down.</summary>
    public bool Sideways
    {
        get => View.Horizontal;
        set => (View.Horizontal, View.Vertical) = (value, !value);
    }
}
