namespace Felthaven.Game.Ui.Layers;

/// <summary>
/// Keeps everything that comes to the front in one of six layers, and in each layer the newest on top.
/// <code>DepthManager.Instant.MoveToFront(menu, ListCategory.UI)</code>
/// </summary>
public sealed class DepthManager : MonoSingleton<DepthManager>
{
    /// <summary>Room for the panels of one object, whose own depths lie from 0 to 99.</summary>
    const int seperateDepthBy = 100;

    static readonly ListCategory[] categories = Enum.GetValues<ListCategory>();

    readonly List<DepthManagerData>[] layers = new List<DepthManagerData>[categories.Length];

    public bool Initialize()
    {
        for (int i = 0; i < layers.Length; i++) layers[i] = [];
        Ready();
        return true;
    }

    public void MoveToFront(SceneObject moveToFrontObject, ListCategory listCategory) =>
        InsertFromBack(moveToFrontObject, listCategory, 0);

    /// <summary>Puts an object this many places behind the front of its layer.</summary>
    public void InsertFromBack(SceneObject insertedObject, ListCategory listCategory, int offsetIndex)
    {
        List<DepthManagerData> list = GetCategory(listCategory);
        int firstChanged = list.FindIndex(static entry => !entry.sceneObject.IsAlive() || !entry.sceneObject.Active);
        if (firstChanged < 0) firstChanged = int.MaxValue;
        list.RemoveAll(static entry => !entry.sceneObject.IsAlive());

        int place = list.FindIndex(entry => entry.sceneObject == insertedObject);
        DepthManagerData moved = place < 0 ? new DepthManagerData(insertedObject, 0) : list[place];
        if (place >= 0) list.RemoveAt(place);
        int newPlace = Math.Max(list.Count - offsetIndex, 0);
        list.Insert(newPlace, moved);
        Stack(list, Math.Min(firstChanged, Math.Min(Math.Max(place, 0), newPlace)));
    }

    /// <summary>The objects of a layer, from back to front; an empty list for an unknown layer.</summary>
    public List<DepthManagerData> GetCategory(ListCategory listCategory)
    {
        int place = Array.IndexOf(categories, listCategory);
        return place < 0 ? [] : layers[place];
    }

    /// <summary>The depth at which a layer begins; 0 for a list that isn't a layer.</summary>
    public int getBaseDepth(List<DepthManagerData> list)
    {
        int place = Array.IndexOf(layers, list);
        return place < 0 ? 0 : (int)categories[place];
    }

    protected override void OnCreated() => Initialize();

    void Stack(List<DepthManagerData> list, int from)
    {
        for (int i = from; i < list.Count; i++)
        {
            DepthManagerData entry = list[i];
            List<Panel> panels = entry.sceneObject.GetAllInChildren<Panel>(inactiveToo: true);
            if (panels.Count == 0) continue;
            int added = getBaseDepth(list) + seperateDepthBy * (i + 1);
            // Adds to the current depths instead of setting them, because an object may have reordered its own panels.
            foreach (Panel panel in panels) panel.Depth += added - entry.addedDepth;
            entry.addedDepth = added;
        }
    }
}
