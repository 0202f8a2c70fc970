using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>All panels that are on, from the lowest to the highest, with their places in the drawing queue.</summary>
static class PanelOrder
{
    /// <summary>Place of the interface's very first draw call in the drawing order.</summary>
    const int First = 3000;

    /// <summary>Free places between two panels, for effects.</summary>
    const int Gap = 100;

    static readonly List<Panel> panels = [];
    static bool changed;

    public static void Join(Panel panel)
    {
        panels.Add(panel);
        changed = true;
    }

    public static void Leave(Panel panel)
    {
        panels.Remove(panel);
        changed = true;
    }

    public static void Changed() => changed = true;

    public static List<Panel> Sorted()
    {
        if (!changed) return panels;
        changed = false;
        panels.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : TreeOrder.Compare(a.Object, b.Object));
        int queue = First;
        foreach (Panel panel in panels)
        {
            panel.PutInOrder();
            panel.StartingQueue = queue;
            for (int i = 0; i < panel.Groups.Count; i++) panel.Groups[i].FinalQueue = queue + panel.Groups[i].BaseQueue;
            queue = panel.HighestQueue + Gap;
        }

        return panels;
    }
}
