using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Input;

/// <summary>Finds what lies on top under a point of the screen.</summary>
static class HitAreas
{
    static readonly List<HitArea> active = [];

    public static void Join(HitArea area) => active.Add(area);

    public static void Leave(HitArea area) => active.Remove(area);

    public static SceneObject? Topmost(Vector2 screenPoint, bool forRightButton = false)
    {
        // Menus wait beside the picture until they slide in, and must take no touches there.
        if (screenPoint != Vector2.Clamp(screenPoint, Vector2.Zero, Screen.Size)) return null;
        // Panels are put in order for each picture, but touches may come before the first.
        PanelOrder.Sorted();
        HitArea? top = null;
        Rank topRank = default;
        // This runs in every frame, and foreach over this interface would allocate.
        for (int i = 0; i < Camera.All.Count; i++)
        {
            Camera camera = Camera.All[i];
            Vector3 point = camera.ToScene(screenPoint);
            foreach (HitArea area in active)
            {
                if (area.IsForRightButton && !forRightButton) continue;
                if (!camera.Sees(area.Object.Layer) || !area.Covers(point) || !Reachable(area, point)) continue;
                Rank rank = RankOf(area, camera);
                if (top != null && Compare(rank, topRank, area, top) <= 0) continue;
                top = area;
                topRank = rank;
            }
        }

        if (forRightButton && top is not { IsForRightButton: true }) return null;
        return ShutAbove(top?.Object) ?? top?.Object;
    }

    static SceneObject? ShutAbove(SceneObject? touched)
    {
        for (Panel? panel = touched?.GetInParents<Panel>(); panel != null; panel = panel.Object.Parent?.GetInParents<Panel>())
            if (panel.IsShut) return panel.Object;
        return null;
    }

    readonly record struct Rank(int Camera, int Panel, int Depth);

    static Rank RankOf(HitArea area, Camera camera)
    {
        Panel? panel = area.Object.GetInParents<Panel>();
        return new Rank(camera.Order, panel?.StartingQueue ?? 0, DepthOf(area.Object) ?? 0);
    }

    /// <summary>
    /// The depth of the object's widget. An object without one lies as low as the lowest widget below it in the tree, so that it blocks
    /// none of them.
    /// </summary>
    static int? DepthOf(SceneObject sceneObject)
    {
        if (sceneObject.Get<Widget>() is { } own) return own.Depth;
        int? lowest = null;
        for (int i = 0; i < sceneObject.Children.Count; i++)
        {
            SceneObject child = sceneObject.Children[i];
            if (child.Active && child.Get<Panel>() == null && DepthOf(child) is { } depth && !(depth > lowest)) lowest = depth;
        }

        return lowest;
    }

    static int Compare(Rank a, Rank b, HitArea areaA, HitArea areaB)
    {
        if (a.Camera != b.Camera) return a.Camera.CompareTo(b.Camera);
        if (a.Panel != b.Panel) return a.Panel.CompareTo(b.Panel);
        if (a.Depth != b.Depth) return a.Depth.CompareTo(b.Depth);
        return TreeOrder.Compare(areaA.Object, areaB.Object);
    }

    static bool Reachable(HitArea area, Vector3 point)
    {
        SceneObject sceneObject = area.Object;
        if (!area.WorksUnseen && sceneObject.GetInParents<Widget>() is { FinalAlpha: <= 0f }) return false;
        for (Panel? panel = sceneObject.GetInParents<Panel>(); panel != null; panel = panel.Object.Parent?.GetInParents<Panel>())
        {
            if (panel.FinalAlpha <= 0f || !panel.Shows(point)) return false;
        }

        return true;
    }
}
