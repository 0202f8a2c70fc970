using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>
/// A component that says itself how much room its object takes: a list counts entries for which it has no object, and a card leaves out its
/// glow.
/// </summary>
public interface IHasExtent
{
    /// <summary>In the object's own space.</summary>
    Rect Extent { get; }
}

/// <summary>The room that widgets take. Turned objects count as if they stood upright.</summary>
public static class Extents
{
    /// <summary>The rectangle around all that is switched on below an object, in the object's own space.</summary>
    public static Rect Below(SceneObject top)
    {
        Span whole = new();
        for (int i = 0; i < top.Children.Count; i++) whole.Add(top.Children[i], Vector2.Zero, Vector2.One);
        return whole.Result;
    }

    /// <summary>The rectangle around an object and all that is switched on below it, in its own space.</summary>
    public static Rect Of(SceneObject top)
    {
        Span whole = new();
        whole.AddInside(top, Vector2.Zero, Vector2.One);
        return whole.Result;
    }

    struct Span
    {
        Vector2 from;
        Vector2 to;
        bool any;

        public readonly Rect Result => any ? Rect.Between(from.X, from.Y, to.X, to.Y) : default;

        public void Add(SceneObject next, Vector2 place, Vector2 scale)
        {
            if (!next.On) return;
            Vector3 position = next.Position, size = next.Scale;
            AddInside(next, place + new Vector2(position.X, position.Y) * scale, scale * new Vector2(size.X, size.Y));
        }

        public void AddInside(SceneObject next, Vector2 place, Vector2 scale)
        {
            if (next.Get<IHasExtent>() is { } large)
            {
                Add(large.Extent, place, scale);
                return;
            }

            if (next.Get<Widget>() is { Enabled: true } widget) Add(widget.Area, place, scale);
            for (int i = 0; i < next.Children.Count; i++) Add(next.Children[i], place, scale);
        }

        void Add(Rect area, Vector2 place, Vector2 scale)
        {
            Vector2 low = place + new Vector2(area.Left, area.Bottom) * scale;
            Vector2 high = place + new Vector2(area.Right, area.Top) * scale;
            from = any ? Vector2.Min(from, low) : low;
            to = any ? Vector2.Max(to, high) : high;
            any = true;
        }
    }
}
