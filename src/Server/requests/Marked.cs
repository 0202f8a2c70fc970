/*
 * Searches the server's own assembly for marked static methods, private ones included, which its
 * callers turn into delegates.
 */
using System.Reflection;

namespace Felthaven.Server.Requests;

/// <summary>Finds the server's functions that have a certain attribute.</summary>
static class Marked
{
    /// <summary>
    /// The query is lazy: each enumeration scans all types again, so callers keep the result.
    /// </summary>
    public static IEnumerable<(MethodInfo Function, T Mark)> Functions<T>() where T : Attribute =>
        from type in typeof(Marked).Assembly.GetTypes()
        from function in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let mark = function.GetCustomAttribute<T>()
        where mark != null
        select (function, mark);
}
