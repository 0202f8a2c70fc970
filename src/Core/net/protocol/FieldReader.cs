using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Reads the fields of an unscrambled frame. An older game or server may send fewer fields than this one knows: the missing ones read as
/// zeros, up to the size of the largest frame. Beyond that, or at a text of negative length, the message is broken.
/// </summary>
ref struct FieldReader(ReadOnlySpan<byte> body)
{
    const int LargestBody = FrameCodec.LargestFrame - FrameCodec.HeaderSize;

    readonly ReadOnlySpan<byte> body = body;
    int position;

    /// <summary>Whether a field couldn't be read. It and all later ones are zero or empty; no exception is thrown.</summary>
    public bool IsBroken { get; private set; }

    public void Read<T>(out T number) where T : unmanaged
    {
        ReadOnlySpan<byte> bytes = Take(Unsafe.SizeOf<T>());
        number = IsBroken ? default : MemoryMarshal.Read<T>(bytes);
    }

    public void Read(out string text)
    {
        Read(out short size);
        text = Encoding.UTF8.GetString(Take(size));
        Take(1);
    }

    public void Read<T>(List<T> items) where T : unmanaged
    {
        Read(out short prefix);
        int size = Math.Max((int)prefix, 0) / Unsafe.SizeOf<T>() * Unsafe.SizeOf<T>();
        ReadOnlySpan<byte> bytes = Take(size);
        CollectionsMarshal.SetCount(items, bytes.Length / Unsafe.SizeOf<T>());
        bytes.CopyTo(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(items)));
    }

    public void Read(List<string> texts)
    {
        texts.Clear();
        Read(out short count);
        for (int i = 0; i < count && !IsBroken; i++)
        {
            Read(out string text);
            texts.Add(text);
        }
    }

    ReadOnlySpan<byte> Take(int size)
    {
        if (IsBroken || size < 0 || size > LargestBody - position)
        {
            IsBroken = true;
            return default;
        }
        int start = position;
        position += size;
        return position <= body.Length ? body[start..position] : TakeBehindTheEnd(start, size);
    }

    readonly byte[] TakeBehindTheEnd(int start, int size)
    {
        byte[] bytes = new byte[size];
        if (start < body.Length)
            body[start..].CopyTo(bytes);
        return bytes;
    }
}
