using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Felthaven.Core.Data;

/// <summary>Reads the values of a table file one after the other. Past the end, numbers are -1 and texts are null.</summary>
public sealed class TableReader(byte[] bytes)
{
    int position;

    /// <summary>Whether reading has failed, at the end of the file or at a wrong length. Nothing more can be read then.</summary>
    public bool IsCutShort { get; private set; }

    public bool IsReadable => !IsCutShort && position < bytes.Length;

    public int ReadInt32() => Take(sizeof(int), out var taken) ? BinaryPrimitives.ReadInt32LittleEndian(taken) : -1;

    public long ReadInt64() => Take(sizeof(long), out var taken) ? BinaryPrimitives.ReadInt64LittleEndian(taken) : -1;

    /// <summary>Reads a number as a string, because texts are looked up by strings.</summary>
    public string ReadDigits() => ReadInt32().ToString(CultureInfo.InvariantCulture);

    /// <summary>The text up to its first zero byte; null if it has none.</summary>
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
