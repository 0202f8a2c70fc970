// Dormant until a list can't reuse its rows as RecycledList does.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Unlike <see cref="RecycledList"/> this list has an object for each entry. It puts them one after the other and switches off those that
/// nobody sees.
/// </summary>
public sealed class ScrollCull(float itemSize) : Component, IHasExtent
{
    Rect seen = new(float.NaN, 0f, 0f, 0f);

    public float ItemSize { get; set; } = itemSize;

    /// <summary>Units beyond the upper or left edge in which items stay on.</summary>
    public float TopLeniency { get; set; } = 100f;

    public float BottomLeniency { get; set; } = 100f;

    /// <summary>Called with each item that was placed, and its number.</summary>
    public Action<SceneObject, int>? WhenPlaced { get; set; }

    bool Sideways => Object.GetInParents<ScrollView>() is { Horizontal: true };

    Rect IHasExtent.Extent
    {
        get
        {
            if (Object.Children.Count == 0) return default;
            Rect first = Extents.Of(Object.Children[0]);
            float length = (Object.Children.Count - 1) * ItemSize;
            return Sideways
                ? Rect.Between(first.Left, first.Bottom, first.Right + length, first.Top)
                : Rect.Between(first.Left, first.Bottom - length, first.Right, first.Top);
        }
    }

    /// <summary>Has to be called after children were added or removed.</summary>
    public void Place()
    {
        bool sideways = Sideways;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            SceneObject item = Object.Children[i];
            item.Position = sideways ? new Vector3(i * ItemSize, 0f, 0f) : new Vector3(0f, -i * ItemSize, 0f);
            WhenPlaced?.Invoke(item, i);
        }

        Cull();
    }

    protected override void OnStart() => Place();

    protected override void OnLateFrame()
    {
        if (Object.GetInParents<Panel>() is { } panel && panel.View != seen) Cull();
    }

    void Cull()
    {
        if (Object.GetInParents<Panel>() is not { } panel) return;
        seen = panel.View;
        bool sideways = Sideways;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            SceneObject item = Object.Children[i];
            Vector3 place = panel.Object.FromScenePoint(item.ScenePosition);
            (float before, float after) = sideways
                ? (seen.Left - place.X, place.X - seen.Right)
                : (place.Y - seen.Top, seen.Bottom - place.Y);
            // The pressed item stays on, because the finger drags the list by it.
            if (item != Pointer.Touched || !Pointer.Down) item.On = before < ItemSize + TopLeniency && after < ItemSize + BottomLeniency;
        }
    }
}
