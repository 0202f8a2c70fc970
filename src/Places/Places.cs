namespace Felthaven.Game.Places;

/// <summary>Marks a scene that developers open directly: <c>./run -- --open NAME</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PlaceAttribute(string name, string shows) : Attribute
{
    public string Name { get; } = name;

    /// <summary>Describes the place in a few words.</summary>
    public string Shows { get; } = shows;

    /// <summary>Whether the place gets a server of its own, without any accounts yet.</summary>
    public bool HasServer { get; init; }
}

/// <summary>All places that can be opened by name.</summary>
public static class Places
{
    static readonly SortedDictionary<string, (PlaceAttribute Mark, Func<SceneObject> Build)> known = Find();

    static bool isBuilt;

    public static IEnumerable<(string Name, string Shows)> All => known.Select(place => (place.Key, place.Value.Mark.Shows));

    /// <summary>The cue for practice and matches, so that developers can try a new one at once. Null for the place's own.</summary>
    public static (int Index, int Grade)? Cue { get; set; }

    public static bool HasServer(string name) => known.TryGetValue(name, out var place) && place.Mark.HasServer;

    /// <summary>Whether the opened place is built, and its player signed in.</summary>
    public static bool HasArrived => isBuilt && !Arrival.IsUnderWay;

    /// <summary>Whether the player has arrived, and the match, if the place leads to one, waits for a shot.</summary>
    public static bool HasBegun => HasArrived && Arrival.IsSeated;

    /// <summary>Makes the templates and menus of the places known, and those of features that no player can reach yet.</summary>
    public static void AddAll()
    {
        GameStart.AddAll(typeof(Places).Assembly);
        GameStart.AddAll(typeof(OptionsMenuModel).Assembly);
    }

    /// <summary>Opens a place at the end of this frame; false where there is none of that name.</summary>
    public static bool Open(string name)
    {
        if (!known.TryGetValue(name, out (PlaceAttribute Mark, Func<SceneObject> Build) place)) return false;
        isBuilt = false;
        Arrival.Forget();
        AddAll();
        GameStart.SetUp();
        Stage.Scenes.Add(name, () =>
        {
            SceneObject scene = place.Build();
            isBuilt = true;
            return scene;
        });
        Stage.Scenes.Change(name);
        return true;
    }

    static SortedDictionary<string, (PlaceAttribute, Func<SceneObject>)> Find()
    {
        SortedDictionary<string, (PlaceAttribute, Func<SceneObject>)> found = new(StringComparer.Ordinal);
        foreach ((PlaceAttribute mark, Func<SceneObject> build) in Marked.Functions<PlaceAttribute, SceneObject>(typeof(Places).Assembly))
        {
            found.Add(mark.Name, (mark, build));
        }

        return found;
    }
}
