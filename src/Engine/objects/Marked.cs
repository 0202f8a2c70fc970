using System.Reflection;

namespace Felthaven.Engine.Objects;

/// <summary>Finds static functions by an attribute, so that templates, scenes and start places are declared where they are written.</summary>
public static class Marked
{
    public static IEnumerable<(TMark Mark, Func<TResult> Function)> Functions<TMark, TResult>(Assembly assembly)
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
}
