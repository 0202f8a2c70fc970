using System.Buffers.Binary;

namespace Felthaven.Core.Net.Protocol;

/// <summary>Finds the frames in a stream of bytes by the length that each one begins with.</summary>
static class FrameCutter
{
    /// <summary>Takes the next whole frame off the stream; false when it has not arrived yet.</summary>
    public static bool TryTake(ref ReadOnlySpan<byte> stream, out ReadOnlySpan<byte> frame)
    {
        frame = default;
        if (stream.Length <= sizeof(ushort))
            return false;
        int size = BinaryPrimitives.ReadUInt16LittleEndian(stream);
        if (size is < FrameCodec.SmallestFrame or > FrameCodec.LargestFrame)
            throw new InvalidDataException($"A frame of {size} bytes: the stream makes no sense from here on.");
        if (size > stream.Length)
            return false;
        frame = stream[..size];
        stream = stream[size..];
        return true;
    }
}
