using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Felthaven.Core.Net.Protocol;

/// <summary>Appends fields to the body of a frame. Numbers are little-endian, as on every machine the game runs on.</summary>
/// <param name="body">Where the fields are written.</param>
/// <param name="links">Texts that begin with From are written with To in its place, so that links lead elsewhere.</param>
ref struct FieldWriter(Span<byte> body, (string From, string To)? links = null)
{
    readonly Span<byte> body = body;

    public int Length { get; private set; }

    public void Write<T>(T number) where T : unmanaged => MemoryMarshal.Write(Take(Unsafe.SizeOf<T>()), number);

    public void Write(string? text)
    {
        if (links is { } link && text?.StartsWith(link.From, StringComparison.Ordinal) == true) text = link.To + text[link.From.Length..];
        int size = Encoding.UTF8.GetByteCount(text ?? "");
        Span<byte> bytes = Take(sizeof(short) + size + 1);
        MemoryMarshal.Write(bytes, (short)size);
        Encoding.UTF8.GetBytes(text, bytes[sizeof(short)..]);
        bytes[^1] = 0;
    }

    /// <summary>Writes the length in bytes, then the items.</summary>
    public void Write<T>(List<T>? items) where T : unmanaged
    {
        ReadOnlySpan<byte> bytes = MemoryMarshal.AsBytes<T>(CollectionsMarshal.AsSpan(items));
        Span<byte> target = Take(sizeof(short) + bytes.Length);
        MemoryMarshal.Write(target, (short)bytes.Length);
        bytes.CopyTo(target[sizeof(short)..]);
    }

    public void Write(List<string>? texts)
    {
        Write((short)(texts?.Count ?? 0));
        foreach (string text in CollectionsMarshal.AsSpan(texts))
            Write(text);
    }

    Span<byte> Take(int size)
    {
        if (size > body.Length - Length)
            throw new InvalidOperationException("Buffer is full now.");
        Length += size;
        return body.Slice(Length - size, size);
    }
}
