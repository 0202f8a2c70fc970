using System.Collections.Concurrent;
using System.Reflection;

namespace Felthaven.Engine.Objects;

/// <summary>
/// Finds static functions by an attribute, so that templates, scenes and start places are declared where they are written.
/// </summary>
public static class Marked
{
    /// <summary>An assembly is searched once; looking through all its methods takes a while.</summary>
    public static IReadOnlyList<(TMark Mark, Func<TResult> Function)> Functions<TMark, TResult>(Assembly assembly)
        where TMark : Attribute => Found<TMark, TResult>.In.GetOrAdd(assembly, static assembly => [.. Search<TMark, TResult>(assembly)]);

    static IEnumerable<(TMark Mark, Func<TResult> Function)> Search<TMark, TResult>(Assembly assembly)
        where TMark : Attribute
    {
        const BindingFlags Any = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (Type type in assembly.GetTypes())
        {
            if (type.IsEnum || type.IsInterface || type.ContainsGenericParameters) continue;
            foreach (MethodInfo method in type.GetMethods(Any))
            {
                foreach (TMark mark in method.GetCustomAttributes<TMark>())
                {
                    yield return (mark, method.CreateDelegate<Func<TResult>>());
                }
            }
        }
    }

    static class Found<TMark, TResult>
    {
        public static ConcurrentDictionary<Assembly, (TMark Mark, Func<TResult> Function)[]> In { get; } = new();
    }
}
