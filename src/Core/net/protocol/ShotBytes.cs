using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Numbers and vectors as byte lists. Shots travel this way, so that both players compute them from exactly the same bits.
/// </summary>
public static class ShotBytes
{
    public static List<byte> Pack<T>(T value) where T : unmanaged => Copy<T>(new(in value));

    public static List<byte> PackList<T>(List<T> values) where T : unmanaged => Copy<T>(CollectionsMarshal.AsSpan(values));

    /// <summary>Throws for too few bytes: a shot with a made-up number would run differently on the two tables.</summary>
    public static T Unpack<T>(List<byte> bytes) where T : unmanaged => MemoryMarshal.Read<T>(CollectionsMarshal.AsSpan(bytes));

    /// <summary>False for too few bytes, which a manipulated game may send.</summary>
    public static bool TryUnpack<T>(List<byte>? bytes, out T value) where T : unmanaged =>
        MemoryMarshal.TryRead(CollectionsMarshal.AsSpan(bytes), out value);

    /// <summary>Null without any bytes; an incomplete value at the end is left out.</summary>
    public static List<T>? UnpackList<T>(List<byte>? bytes) where T : unmanaged
    {
        if (bytes is not { Count: > 0 })
            return null;
        ReadOnlySpan<byte> whole = CollectionsMarshal.AsSpan(bytes)[..(bytes.Count / Unsafe.SizeOf<T>() * Unsafe.SizeOf<T>())];
        return [.. MemoryMarshal.Cast<byte, T>(whole)];
    }

    static List<byte> Copy<T>(ReadOnlySpan<T> values) where T : unmanaged => [.. MemoryMarshal.AsBytes(values)];
}
