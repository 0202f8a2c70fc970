using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Game.App.Managers;

/// <summary>
/// A manager that is a component: one of its kind, made at its first use, on an object of its own that lives for the run.
/// A scene may bring its own; that one ends with its scene.
/// </summary>
[SuppressMessage("Design", "CA1000", Justification = "Each manager has its own instance; that is the point.")]
public abstract class MonoSingleton<T> : AsyncComponent where T : MonoSingleton<T>, new()
{
    static T? instant;

    /// <summary>Its set-up has run when the first call returns.</summary>
    public static T Instant
    {
        get
        {
            if (instant.IsAlive()) return instant;
            if (AssetObject.FindComponent<T>() is { } found) return instant = found;
            // A set-up that asks for its own manager must get this one, not make a second.
            instant = new T { Name = GetName() };
            Stage.Add(instant);
            Stage.KeepAlive(instant);
            return instant;
        }
    }

    /// <summary>Whether there is one; never makes it. Ask while things end, and where the manager may be absent.</summary>
    public static bool Verify => instant.IsAlive();

    /// <summary>The name of its object, by which the native host finds it.</summary>
    public static string GetName() => AssetObject.GetName<T>();

    /// <summary>Forgets the instance; the next use makes a new one.</summary>
    protected static void Destroy() => instant = null;
}
