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

    /// <summary>Moves from left to right instead of up and down.</summary>
    public bool Sideways
    {
        get => View.Horizontal;
        set => (View.Horizontal, View.Vertical) = (value, !value);
    }
}
