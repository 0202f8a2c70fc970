using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Game.App.Managers;

/// <summary>A manager without a scene object. There is one of each type, created when it is first used.</summary>
[SuppressMessage("Design", "CA1000", Justification = "Each manager has its own instance; that is the point.")]
public abstract class ScriptSingleton<T> : SettingsObject where T : ScriptSingleton<T>, new()
{
    static T? instant;

    public static T Instant => Verify ? instant! : instant = ScriptObject.Find<T>() ?? ScriptObject.Create<T>()!;

    /// <summary>Whether the manager exists. Unlike <see cref="Instant"/> this never creates it.</summary>
    public static bool Verify => instant is { Destroyed: false };
}
