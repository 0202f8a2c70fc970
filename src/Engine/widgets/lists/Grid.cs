using System.Numerics;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>Puts its children into cells of one size, beginning at the upper left. Those that are off take none.</summary>
public sealed class Grid : Component
{
    static readonly List<SceneObject> sorted = [];

    bool wanted = true;

    public Grid()
    {
    }

    public Grid(float cellWidth, float cellHeight, int perLine = 0)
    {
        CellWidth = cellWidth;
        CellHeight = cellHeight;
        PerLine = perLine;
    }

    /// <summary>Lines run to the right; else down.</summary>
    public bool Horizontal { get; set; } = true;

    public float CellWidth { get; set; } = 200f;

    public float CellHeight { get; set; } = 200f;

    /// <summary>Entries of a line; 0 for one line without end.</summary>
    public int PerLine { get; set; }

    /// <summary>Which part of the whole stands on the grid's own place: the first cell's middle, or the middle of all.</summary>
    public Pivot Pivot { get; set; }

    /// <summary>Sorts the children by name, letter by letter.</summary>
    public bool ByName { get; set; }

    /// <summary>Sorts the children by this number. Those with the same number keep their order.</summary>
    public Func<SceneObject, float>? Rank { get; set; }

    /// <summary>Replaces all children with one card for each entry. <code>grid.Fill(model.Offers, NewCard)</code></summary>
    public void Fill<T>(IEnumerable<T> entries, Func<T, SceneObject> newCard)
    {
        Object.DestroyChildren();
        foreach (T entry in entries) Object.Add(newCard(entry));
        LayOutNow();
    }

    /// <summary>Lays out before the next picture, or when the grid is next shown.</summary>
    public void LayOutLater() => wanted = true;

    public void LayOutNow()
    {
        wanted = false;
        sorted.Clear();
        foreach (SceneObject child in Object.Children)
        {
            if (child.On) sorted.Add(child);
        }

        if (ByName) sorted.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        if (Rank != null)
        {
            SceneObject[] ranked = [.. sorted.OrderBy(Rank)];
            sorted.Clear();
            sorted.AddRange(ranked);
        }

        int lines = PerLine > 0 ? (sorted.Count + PerLine - 1) / PerLine : 1,
            longest = PerLine > 0 ? Math.Min(PerLine, sorted.Count) : sorted.Count;
        (int columns, int rows) = Horizontal ? (longest, lines) : (lines, longest);
        float left = (int)Pivot % 3 * -0.5f * (columns - 1), top = (int)Pivot / 3 * -0.5f * (rows - 1);
        for (int i = 0; i < sorted.Count; i++)
        {
            int along = PerLine > 0 ? i % PerLine : i, line = PerLine > 0 ? i / PerLine : 0;
            (int column, int row) = Horizontal ? (along, line) : (line, along);
            sorted[i].Position = new Vector3((left + column) * CellWidth, 0f - (top + row) * CellHeight, sorted[i].Position.Z);
        }
    }

    protected internal override void OnStart()
    {
        if (wanted) LayOutNow();
    }

    protected internal override void OnLayout()
    {
        if (wanted) LayOutNow();
    }
}
