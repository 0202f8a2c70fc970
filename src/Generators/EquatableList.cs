using System.Collections;

namespace Felthaven.Generators;

/// <summary>
/// A list that equals another one with the same items: without it the compiler generates everything anew at each keystroke.
/// </summary>
readonly struct EquatableList<T>(IEnumerable<T> items) : IReadOnlyList<T>, IEquatable<EquatableList<T>>
{
    readonly T[] items = items.ToArray();

    public int Count => items.Length;

    public T this[int index] => items[index];

    public bool Equals(EquatableList<T> other) => items.SequenceEqual(other.items);

    public override bool Equals(object? other) => other is EquatableList<T> list && Equals(list);

    public override int GetHashCode() => items.Aggregate(items.Length, (hash, item) => (hash * 31) + (item?.GetHashCode() ?? 0));

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)items).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
