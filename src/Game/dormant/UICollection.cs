// Dormant until code fills a panel that somebody else has built.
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

    /// <summary>On the part, or below it. Null, and a line in the log, where there is no such part.</summary>
    /// <param name="key">The part's name.</param>
    /// <param name="below">Name of an object below it, where it has several of a kind.</param>
    public T? Find<T>(string key, string below = "") where T : Component
    {
        if (parts.TryGetValue(key, out SceneObject? part)) return (below == "" ? part : part.Named(below))?.Below<T>(inactiveToo: true);
        LogFile.Write($"Not Have Key!! {key}");
        return null;
    }
}
