using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Felthaven.Core.Data;

/// <summary>Walks the bytes of a table file. Past the end every number is -1 and every text is missing.</summary>
public sealed class TableReader(byte[] bytes)
{
    int position;

    /// <summary>Something was asked for that the file does not hold to its end.</summary>
    public bool IsCutShort { get; private set; }

    public bool IsReadable => !IsCutShort && position < bytes.Length;

    public int ReadInt32() => Take(sizeof(int), out var taken) ? BinaryPrimitives.ReadInt32LittleEndian(taken) : -1;

    public long ReadInt64() => Take(sizeof(long), out var taken) ? BinaryPrimitives.ReadInt64LittleEndian(taken) : -1;

    /// <summary>A number as its digits, the way texts are looked up.</summary>
    public string ReadDigits() => ReadInt32().ToString(CultureInfo.InvariantCulture);

    /// <summary>The text up to its first zero byte; without one there is no text.</summary>
    public string? ReadString()
    {
        if (!Take(ReadInt32(), out var taken))
            return null;
        var end = taken.IndexOf((byte)0);
        return end < 0 ? null : Encoding.UTF8.GetString(taken[..end]);
    }

    bool Take(int count, out ReadOnlySpan<byte> taken)
    {
        taken = default;
        if (IsCutShort || count < 0 || bytes.Length - position < count)
        {
            IsCutShort = true;
            return false;
        }
        taken = bytes.AsSpan(position, count);
        position += count;
        return true;
    }
}
