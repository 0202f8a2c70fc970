// Dormant until lists of unknown types are compared.
using Felthaven.Core;

namespace Felthaven.Game.Dormant;

/// <summary>List operations that accept null as a list or element.</summary>
public static class ListHelper
{
    public static T? GetFirst<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[0] : default;

    public static T? GetLast<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[^1] : default;

    public static List<T> CloneList<T>(IEnumerable<T>? list) => [.. list ?? []];

    public static List<string> GetStringList<T>(IEnumerable<T>? list) => [.. (list ?? []).Select(element => element?.ToString() ?? "NULL")];

    public static bool ContainsNull<T>(IEnumerable<T>? list) => list?.Any(element => element is null) ?? false;

    /// <summary>Place of the first equal element, or -1.</summary>
    public static int ObjectIndex<T>(List<T>? list, object? wanted) => list?.FindIndex(element => AOTHelper.Equals(element, wanted)) ?? -1;

    /// <summary>Adds the element unless the list already holds it.</summary>
    public static bool AddChecking<T>(List<T>? list, T element)
    {
        if (list == null || element is null || !Try(nameof(AddChecking), () => !list.Contains(element)))
            return false;
        list.Add(element);
        return true;
    }

    /// <summary>Removes all equal elements; true when there was one.</summary>
    public static bool RemoveChecking<T>(List<T>? list, T unwanted, bool removeNulls = false)
    {
        if (list == null || unwanted is null)
            return false;
        var removed = list.RemoveAll(element =>
            element is not null && Try(nameof(RemoveChecking), () => AOTHelper.Equals(element, unwanted)));
        if (removeNulls)
            RemoveNulls(list);
        return removed > 0;
    }

    public static void RemoveNulls<T>(List<T>? list) => list?.RemoveAll(element => element is null);

    public static void MergeList<T>(List<T>? list, IEnumerable<T>? others)
    {
        foreach (var other in others ?? [])
            AddChecking(list, other);
    }

    /// <summary>Removes all elements that the other list holds, and all nulls.</summary>
    public static void UnmergeList<T>(List<T>? list, ICollection<T>? others)
    {
        if (others != null)
            list?.RemoveAll(element => element is null || Try(nameof(UnmergeList), () => others.Contains(element)));
    }

    // Comparing elements of unknown types may throw, which mustn't stop the caller.
    static bool Try(string operation, Func<bool> test)
    {
        try
        {
            return test();
        }
        catch (Exception problem)
        {
            Log.Error($"An error occurred when trying to {operation}: {problem.Message}");
            return false;
        }
    }
}
