using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>Puts children of different size one after the other, from its own place downwards or to the right.</summary>
public sealed class TableLayout : Component
{
    public bool Horizontal { get; set; }

    public float Gap { get; set; }

    /// <summary>Lays out in every frame, for children that change their size.</summary>
    public bool Follows { get; set; }

    public void LayOutNow()
    {
        float next = 0f;
        foreach (SceneObject child in Object.Children)
        {
            if (!child.On) continue;
            Rect area = Extents.Of(child);
            Vector2 scale = new(child.Scale.X, child.Scale.Y);
            Vector3 place = child.Position;
            if (Horizontal) place.X = next - area.Left * scale.X;
            else place.Y = -next - area.Top * scale.Y;
            child.Position = place;
            next += (Horizontal ? area.Width * scale.X : area.Height * scale.Y) + Gap;
        }
    }

    protected internal override void OnStart() => LayOutNow();

    protected internal override void OnLayout()
    {
        if (Follows) LayOutNow();
    }
}
