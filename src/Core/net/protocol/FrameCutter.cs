using System.Buffers;

namespace Felthaven.Core.Net.Protocol;

/// <summary>Finds the frames in a stream of bytes by the length that each one begins with.</summary>
static class FrameCutter
{
    /// <summary>Takes the next whole frame off the stream; false when it has not arrived yet.</summary>
    public static bool TryTake(ref ReadOnlySequence<byte> stream, out ReadOnlySpan<byte> frame)
    {
        frame = default;
        SequenceReader<byte> start = new(stream);
        if (!start.TryReadLittleEndian(out short length))
            return false;
        int size = (ushort)length;
        if (size is < FrameCodec.SmallestFrame or > FrameCodec.LargestFrame)
            throw new InvalidDataException($"A frame of {size} bytes: the stream makes no sense from here on.");
        if (size > stream.Length)
            return false;
        ReadOnlySequence<byte> whole = stream.Slice(0, size);
        frame = whole.IsSingleSegment ? whole.FirstSpan : whole.ToArray();
        stream = stream.Slice(size);
        return true;
    }
}
