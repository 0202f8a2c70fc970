/*
 * Lifts the deeper object to the other's height, then climbs from both in step until they share a
 * parent or are roots, where their places decide.
 */
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>Which of two objects comes first when the scene is read top down; a parent comes before its children.</summary>
public static class TreeOrder
{
    public static int Compare(SceneObject a, SceneObject b)
    {
        if (a == b) return 0;
        int heightA = Height(a);
        int heightB = Height(b);
        SceneObject fromA = Up(a, heightA - heightB);
        SceneObject fromB = Up(b, heightB - heightA);
        // One object is above the other here, so the lesser height comes first.
        if (fromA == fromB) return heightA.CompareTo(heightB);
        // From equal heights both reach their roots together, where two null parents end the loop.
        while (fromA.Parent != fromB.Parent)
        {
            fromA = fromA.Parent!;
            fromB = fromB.Parent!;
        }

        return PlaceOf(fromA).CompareTo(PlaceOf(fromB));
    }

    static int PlaceOf(SceneObject sceneObject) =>
        sceneObject.Parent != null ? sceneObject.Place : Stage.Roots.IndexOf(sceneObject);

    static int Height(SceneObject sceneObject)
    {
        int height = 0;
        for (SceneObject? above = sceneObject.Parent; above != null; above = above.Parent) height++;
        return height;
    }

    /// <summary>
    /// Negative steps move nothing, so heights 3 and 1 lift a twice and leave b.
    /// </summary>
    static SceneObject Up(SceneObject from, int steps)
    {
        for (; steps > 0; steps--) from = from.Parent!;
        return from;
    }
}
