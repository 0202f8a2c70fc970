using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>
/// A few item objects show a long list. Each item stands for a real index, which is its position in item sizes: 0, 1, 2
/// to the right, 0, -1, -2 downwards. An item that leaves the visible part comes in again at the other end.
/// <code>new RecycledList(62) { Rows = 1000, NewRow = () => new ListRow(), WhenShown = view.ShowRow }</code>
/// </summary>
public sealed class RecycledList : Component, IHasExtent
{
    /// <summary>How far an endless list reaches to either side: no player ever scrolls so far.</summary>
    const float Endlessly = 1e7f;

    readonly List<Item> items = [];
    Vector2 seenFrom = new(float.NaN);
    bool changed = true;

    public RecycledList()
    {
    }

    public RecycledList(float itemSize) => ItemSize = itemSize;

    /// <summary>From one item to the next.</summary>
    public float ItemSize { get; set; } = 100f;

    /// <summary>To the right; else down.</summary>
    public bool Horizontal { get; set; }

    /// <summary>The range of real indices, both ends included. An upper end below the lower one means no entries.</summary>
    public int MinIndex
    {
        get;
        set => (field, changed) = (value, true);
    }

    public int MaxIndex
    {
        get;
        set => (field, changed) = (value, true);
    }

    /// <summary>Without any ends; the range doesn't count.</summary>
    public bool Endless { get; set; }

    /// <summary>Switches items off that nobody sees.</summary>
    public bool HideInactive { get; set; } = true;

    /// <summary>So many items beyond the upper edge stay on. Horizontal lists keep one at either side.</summary>
    public int TopLeniency { get; set; } = 3;

    public int BotLeniency { get; set; } = 3;

    /// <summary>Sorts the items by name, with numbers compared as numbers.</summary>
    public bool ByName { get; set; }

    /// <summary>Number of rows: sets the range that begins at 0.</summary>
    public int Rows
    {
        get => MaxIndex - MinIndex + 1;
        set => (MinIndex, MaxIndex) = Horizontal ? (0, value - 1) : (1 - value, 0);
    }

    /// <summary>Makes an item. The list makes as many as fill its view; without it, the items are the children that there are.</summary>
    public Func<SceneObject>? NewRow { get; set; }

    /// <summary>
    /// Called with an item, its place in the set and the real index that it now stands for. Set when the list is built, and kept by copies.
    /// </summary>
    public Action<SceneObject, int, int>? WhenShown { get; set; }

    public event Action<SceneObject, int, int>? Shown;

    /// <summary>Collects the children again and shows all of them anew.</summary>
    public void ReStart()
    {
        MakeRows();
        items.Clear();
        foreach (SceneObject child in Object.Children) items.Add(new Item(child));
        if (ByName) items.Sort(static (a, b) => NaturalOrder.Compare(a.Object.Name, b.Object.Name));
        Refresh();
    }

    /// <summary>Shows every visible item anew, because what it stands for has changed.</summary>
    public void Refresh()
    {
        foreach (Item item in items) item.Index = null;
        Arrange();
    }

    Rect IHasExtent.Extent
    {
        get
        {
            float least = Endless ? -Endlessly : (MinIndex - 0.5f) * ItemSize, most = Endless ? Endlessly : (MaxIndex + 0.5f) * ItemSize;
            if (most < least) return default;
            float across = items.Count > 0 ? Extents.Of(items[0].Object) is var first && Horizontal ? first.Height : first.Width : 0f;
            return Horizontal ? Rect.Between(least, -across / 2f, most, across / 2f) : Rect.Between(-across / 2f, least, across / 2f, most);
        }
    }

    /// <summary>A row without ends, which shows all children in the order of their names, again and again.</summary>
    public static RecycledList Carousel(float itemSize) =>
        new(itemSize) { Horizontal = true, Endless = true, ByName = true, HideInactive = false };

    protected internal override void OnCreated() => items.Clear();

    protected internal override void OnStart() => ReStart();

    protected internal override void OnEnabled() => changed = true;

    /// <summary>Runs after everything has moved, and early enough that items switched on here start before they are drawn.</summary>
    protected internal override void OnLateFrame() => Follow();

    protected internal override void OnLayout() => Follow();

    void Follow()
    {
        if (changed && MakeRows()) ReStart();
        else if (changed || VisibleFrom() != seenFrom) Arrange();
    }

    /// <summary>Makes as many items as can be on at once, but no more than there are entries. True if some were missing.</summary>
    bool MakeRows()
    {
        if (NewRow == null) return false;
        Vector2 seen = VisibleFrom();
        int needed = (int)MathF.Ceiling((seen.Y - seen.X) / ItemSize) + 1 + (Horizontal ? 2 : TopLeniency + BotLeniency);
        if (!Endless) needed = Math.Min(needed, Rows);
        bool missing = Object.Children.Count < needed;
        while (Object.Children.Count < needed) Object.Add(NewRow());
        return missing;
    }

    /// <summary>The visible part's ends along the list, in the list's own space.</summary>
    Vector2 VisibleFrom()
    {
        Panel? panel = Object.GetInParents<Panel>();
        if (panel == null) return default;
        Rect view = panel.View;
        Vector3 low = Object.FromScenePoint(panel.Object.ToScenePoint(new Vector3(view.Left, view.Bottom, 0f)));
        Vector3 high = Object.FromScenePoint(panel.Object.ToScenePoint(new Vector3(view.Right, view.Top, 0f)));
        return Horizontal ? new Vector2(low.X, high.X) : new Vector2(low.Y, high.Y);
    }

    void Arrange()
    {
        changed = false;
        seenFrom = VisibleFrom();
        float middle = (seenFrom.X + seenFrom.Y) / 2f;
        for (int place = 0; place < items.Count; place++)
        {
            Item item = items[place];
            if (item.Object.Destroyed) continue;
            if (IndexNear(middle, place) is not { } index)
            {
                item.Index = null;
                item.Object.On = false;
                continue;
            }

            // Without this, the item would seem to fly to the place of its new row.
            if (item.Index != index) item.Object.JumpBelow();
            float at = index * ItemSize;
            Vector3 position = item.Object.Position;
            item.Object.Position = Horizontal ? position with { X = at } : position with { Y = at };
            // The finger drags the list by the pressed item, which therefore stays on until the finger has lifted.
            if (Holds(item.Object)) changed = true;
            else item.Object.On = !HideInactive || IsNear(at);
            if (item.Index == index || !item.Object.On || !Enabled) continue;
            item.Index = index;
            WhenShown?.Invoke(item.Object, place, index);
            Shown?.Invoke(item.Object, place, index);
        }
    }

    /// <summary>
    /// Row r always belongs to item r mod count. Of its rows inside the range, the item takes the one nearest to the middle; null if it has
    /// none, as in a list with fewer rows than items.
    /// </summary>
    int? IndexNear(float middle, int place)
    {
        int count = items.Count, first = Horizontal ? place : -place;
        int turn = (int)MathF.Round((middle / ItemSize - first) / count);
        if (Endless) return first + turn * count;
        int least = (int)MathF.Ceiling((MinIndex - first) / (float)count), most = (int)MathF.Floor((MaxIndex - first) / (float)count);
        return least > most ? null : first + Math.Clamp(turn, least, most) * count;
    }

    bool IsNear(float at)
    {
        int below = Horizontal ? 1 : BotLeniency, above = Horizontal ? 1 : TopLeniency;
        float half = ItemSize / 2f - 0.01f;
        return at + half > seenFrom.X - below * ItemSize && at - half < seenFrom.Y + above * ItemSize;
    }

    static bool Holds(SceneObject item) => Pointer.Down && Pointer.Touched?.IsIn(item) == true;

    sealed class Item(SceneObject sceneObject) : ICopiedWithOwner
    {
        public SceneObject Object { get; } = sceneObject;

        /// <summary>Null while what the item shows is out of date.</summary>
        public int? Index { get; set; }
    }
}
