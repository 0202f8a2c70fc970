using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>Lets the children of its object grow the nearer they are to the middle of the scroll view above.</summary>
public sealed class ScaleOnCentre : Component
{
    /// <summary>
    /// At 1, items are back at their own size <see cref="ChildsInvolved"/> cells away from the middle; above 1 they are so sooner.
    /// </summary>
    const float Steepness = 1.3f;

    readonly List<SceneObject> items = [];
    readonly List<Vector3> ownScales = [];

    /// <summary>Added to the scale of an item in the very middle.</summary>
    public Vector3 ScaleIncreaseBy { get; set; }

    public int ChildsInvolved { get; set; } = 2;

    /// <summary>Size of a cell along the list.</summary>
    public float Cell { get; set; } = 200f;

    public bool Vertical { get; set; }

    /// <summary>Takes the children and their scales as they are now.</summary>
    public void ReadItems()
    {
        for (int i = 0; i < items.Count; i++) items[i].Scale = ownScales[i];
        items.Clear();
        ownScales.Clear();
        foreach (SceneObject child in Object.Children)
        {
            items.Add(child);
            ownScales.Add(child.Scale);
        }
    }

    protected internal override void OnStart() => ReadItems();

    protected internal override void OnLateFrame()
    {
        if (Object.GetInParents<Panel>() is not { } panel) return;
        Vector2 middle = panel.View.Centre;
        for (int i = 0; i < items.Count; i++)
        {
            Vector3 place = panel.Object.FromScenePoint(items[i].ScenePosition);
            float distance = MathF.Abs(Vertical ? place.Y - middle.Y : place.X - middle.X);
            float share = MathF.Max(0f, 1f - Steepness * distance / (Cell * ChildsInvolved));
            items[i].Scale = ownScales[i] + share * ScaleIncreaseBy;
        }
    }
}
