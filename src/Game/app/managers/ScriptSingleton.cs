using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Game.App.Managers;

/// <summary>A manager without a scene object: one of its kind, made at its first use.</summary>
[SuppressMessage("Design", "CA1000", Justification = "Each manager has its own instance; that is the point.")]
public abstract class ScriptSingleton<T> : SettingsObject where T : ScriptSingleton<T>, new()
{
    static T? instant;

    public static T Instant => Verify ? instant! : instant = ScriptObject.Find<T>() ?? ScriptObject.Create<T>()!;

    /// <summary>Whether there is one; never makes it.</summary>
    public static bool Verify => instant is { Destroyed: false };
}
