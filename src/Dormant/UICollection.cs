// Dormant until code has to fill a panel whose parts it knows only by name.
namespace Felthaven.Game.Dormant;

/// <summary>A panel's parts by their names: <c>parts.Find&lt;Label&gt;("Prize")?.Text = "500";</c></summary>
public sealed class UICollection : Component
{
    readonly Dictionary<string, SceneObject> parts = [];

    public required IEnumerable<SceneObject> Parts
    {
        init
        {
            foreach (SceneObject part in value) parts[part.Name] = part;
        }
    }

    /// <summary>Finds a component on a part or below it. If there is no such part, it returns null and writes that to the log.</summary>
    /// <param name="key">The part's name.</param>
    /// <param name="below">Name of an object below the part, if the part has several components of this type.</param>
    public T? Find<T>(string key, string below = "") where T : Component
    {
        if (parts.TryGetValue(key, out SceneObject? part))
            return (below == "" ? part : part.Find(below))?.GetInChildren<T>(inactiveToo: true);
        LogFile.Write($"Not Have Key!! {key}");
        return null;
    }
}
