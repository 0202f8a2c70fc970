using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>Keeps its object at an edge, a corner or the middle of the screen, or of another widget.</summary>
public sealed class Anchor : Component
{
    public Anchor()
    {
    }

    public Anchor(Pivot side) => Side = side;

    public Pivot Side { get; set; } = Pivot.Centre;

    /// <summary>The widget at which the object is kept; null for the screen.</summary>
    public Widget? To { get; set; }

    /// <summary>Added to the place, in units.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Added to the place, in fractions of the screen.</summary>
    public Vector2 RelativeOffset { get; set; }

    /// <summary>Places the object in every frame; otherwise only at the start and on demand.</summary>
    public bool Follows { get; set; }

    public void UpdateNow()
    {
        Vector2 screen = new(Screen.UnitsWide, Screen.UnitsHigh);
        Rect around = To?.Area ?? Rect.Centred(screen.X, screen.Y);
        Vector2 place = new Vector2(around.Left, around.Bottom) + Side.Share() * around.Size + Offset + RelativeOffset * screen;
        SceneObject? from = To?.Object ?? (Object.GetInParents<IFillsScreen>() as Component)?.Object;
        if (from == null || from == Object.Parent) At = place;
        else Object.ScenePosition = from.ToScenePoint(new Vector3(place, 0f));
    }

    protected internal override void OnStart() => UpdateNow();

    protected internal override void OnLayout()
    {
        if (Follows) UpdateNow();
    }
}
