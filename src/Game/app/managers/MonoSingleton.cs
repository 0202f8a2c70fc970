using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Game.App.Managers;

/// <summary>
/// A manager that is a component. There is one of each type, created when it is first used, and it lasts for the whole run. If a scene
/// contains one already, that one is used, and ends with its scene.
/// </summary>
[SuppressMessage("Design", "CA1000", Justification = "Each manager has its own instance; that is the point.")]
public abstract class MonoSingleton<T> : AsyncComponent where T : MonoSingleton<T>, new()
{
    static T? instant;

    /// <summary>The only manager of this type. The first call creates it and sets it up.</summary>
    public static T Instant
    {
        get
        {
            if (instant.IsAlive()) return instant;
            if (AssetObject.FindComponent<T>() is { } found) return instant = found;
            // Set before the manager's own set-up, which may ask for it and must not create a second one.
            instant = new T { Name = GetName() };
            Stage.Add(instant);
            Stage.KeepAlive(instant);
            return instant;
        }
    }

    /// <summary>
    /// Whether the manager exists. Unlike <see cref="Instant"/> this never creates it, so ask it first when a scene or the game ends.
    /// </summary>
    public static bool Verify => instant.IsAlive();

    /// <summary>The name of the manager's scene object. The host sends its answers to an object by name.</summary>
    public static string GetName() => AssetObject.GetName<T>();

    /// <summary>Forgets the instance; the next use makes a new one.</summary>
    protected static void Destroy() => instant = null;
}
