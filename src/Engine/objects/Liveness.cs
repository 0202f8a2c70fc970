using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Engine.Objects;

/// <summary>The one test for kept references: what was destroyed counts as absent, like null.</summary>
public static class Liveness
{
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { Destroyed: false };

    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { Destroyed: false };

    /// <summary>The component itself, or null if it was destroyed: <c>view.OrNull()?.Hide()</c>.</summary>
    public static T? OrNull<T>(this T? component) where T : Component => component.IsAlive() ? component : null;
}
