namespace Felthaven.Core.Data.Views;

static class Chains
{
    /// <summary>Sorts rows by group and step. If two rows have the same group and step, the later one counts.</summary>
    public static Dictionary<int, Dictionary<TStep, T>> ByGroup<T, TStep>(this IEnumerable<T> rows, Func<T, int> group, Func<T, TStep> step)
        where TStep : notnull
    {
        var groups = new Dictionary<int, Dictionary<TStep, T>>();
        foreach (var row in rows)
        {
            if (!groups.TryGetValue(group(row), out var steps))
                groups[group(row)] = steps = [];
            steps[step(row)] = row;
        }
        return groups;
    }

    public static T? Find<T, TStep>(this Dictionary<int, Dictionary<TStep, T>> groups, int group, TStep step)
        where T : class
        where TStep : notnull =>
        groups.TryGetValue(group, out var steps) ? steps.GetValueOrDefault(step) : null;
}
