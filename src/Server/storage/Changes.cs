using System.Numerics;

namespace Felthaven.Server.Storage;

/// <summary>
/// The last value of each changed row. Contents lie one behind the other in large blocks: as objects of their own they would live just long
/// enough for the garbage collector to move them all, and everybody waits while it does.
/// </summary>
sealed class Changes
{
    const int BlockSize = 1 << 20;

    readonly Dictionary<Journal.Row, Value> rows = [];
    readonly List<byte[]> blocks = [];

    /// <summary>The block that is being filled, and how far.</summary>
    int block, used;

    public int Count => rows.Count;

    /// <summary>All changed rows, with the values that <see cref="Set"/> has got last.</summary>
    public IEnumerable<(Journal.Row Row, object? Value)> All => rows.Select(static row => (row.Key, row.Value.Read()));

    /// <param name="row">The row that has changed.</param>
    /// <param name="value">Bytes, a number, or null if the row was removed.</param>
    public void Set(Journal.Row row, object? value)
    {
        Value last = rows.GetValueOrDefault(row);
        if (value is byte[] content)
        {
            if (last.Room.Count < content.Length) last.Room = Reserve(content.Length);
            content.CopyTo(last.Room.AsSpan());
            (last.Length, last.Plain) = (content.Length, null);
        }
        else
        {
            (last.Length, last.Plain) = (null, value);
        }

        rows[row] = last;
    }

    /// <summary>Forgets all changes, but keeps the blocks for the next ones.</summary>
    public void Clear()
    {
        rows.Clear();
        (block, used) = (0, 0);
    }

    /// <summary>Reserves more than is needed now, since many contents grow a little with each change.</summary>
    ArraySegment<byte> Reserve(int length)
    {
        int room = (int)BitOperations.RoundUpToPowerOf2((uint)length);
        while (block < blocks.Count && used + room > blocks[block].Length) (block, used) = (block + 1, 0);
        if (block == blocks.Count) blocks.Add(new byte[Math.Max(room, BlockSize)]);
        used += room;
        return new(blocks[block], used - room, room);
    }

    struct Value
    {
        /// <summary>Where the row's content lies. It stays reserved while the row is removed.</summary>
        public ArraySegment<byte> Room;

        /// <summary>Length of the content; null if the row has none.</summary>
        public int? Length;

        /// <summary>The value of a row without content.</summary>
        public object? Plain;

        public readonly object? Read() => Length is { } length ? Room[..length].ToArray() : Plain;
    }
}
