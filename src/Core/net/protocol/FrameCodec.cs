using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Turns messages into frames and back. A frame is its own length (2 bytes), the message's id (2 bytes), the fields, and a check
/// byte: the sum of the fields' bytes. Fields and check byte are scrambled with a table that game and server share.
/// </summary>
public sealed class FrameCodec
{
    public const int HeaderSize = 4;
    public const int SmallestFrame = HeaderSize + 1;
    public const int LargestFrame = 16384;

    // The table is repeated, so that a frame of any length can be scrambled in one run, wherever it starts in the table.
    readonly byte[] scramble;
    readonly (string From, string To)? links;

    public FrameCodec(ReadOnlySpan<byte> table)
    {
        scramble = new byte[256 + LargestFrame];
        for (int i = 0; i < scramble.Length; i++)
            scramble[i] = table[i % 256];
    }

    FrameCodec(FrameCodec like, string from, string to) => (scramble, links) = (like.scramble, (from, to));

    /// <summary>Returns a codec that replaces one address by another at the start of outgoing links.</summary>
    public FrameCodec LeadingFrom(string place, string other) => new(this, place, other);

    /// <summary>Writes the whole frame and returns its size. Throws, when the message does not fit, before anything can be sent.</summary>
    public int Write(Message message, Span<byte> frame)
    {
        frame = frame[..Math.Min(frame.Length, LargestFrame)];
        var fields = new FieldWriter(frame[HeaderSize..^1], links);
        message.Write(ref fields);

        int size = SmallestFrame + fields.Length;
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)size);
        BinaryPrimitives.WriteInt16LittleEndian(frame[2..], (short)message.Id);
        Span<byte> body = frame[HeaderSize..size];
        body[^1] = Sum(body[..^1]);
        Mix(body, message.Id, body);
        return size;
    }

    /// <summary>Reads a frame into an empty message of its id. False when the frame is broken; wrong input never throws.</summary>
    [SkipLocalsInit]
    public bool Read(ReadOnlySpan<byte> frame, Message message)
    {
        if (frame.Length is < SmallestFrame or > LargestFrame)
            return false;
        Span<byte> body = stackalloc byte[frame.Length - HeaderSize];
        Mix(frame[HeaderSize..], IdOf(frame), body);
        message.IsIntact = body[^1] == Sum(body[..^1]);
        var fields = new FieldReader(body);
        message.Read(ref fields);
        return !fields.IsBroken;
    }

    /// <summary>The message in a frame, or null when its id is unknown or the frame is broken.</summary>
    public Message? Read(ReadOnlySpan<byte> frame)
    {
        Message? message = frame.Length < SmallestFrame ? null : Catalogue.Create(IdOf(frame));
        return message != null && Read(frame, message) ? message : null;
    }

    /// <summary>Any frame as a line of text: name, fields and values, without secrets.</summary>
    public string Describe(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < SmallestFrame)
            return $"{frame.Length} bytes, too short for a frame";
        return Read(frame)?.ToString() ?? $"{IdOf(frame)} (0x{(ushort)IdOf(frame):X4}), {frame.Length} bytes, not readable";
    }

    internal static PROTOCOL IdOf(ReadOnlySpan<byte> frame) => (PROTOCOL)BinaryPrimitives.ReadInt16LittleEndian(frame[2..]);

    void Mix(ReadOnlySpan<byte> from, PROTOCOL id, Span<byte> to)
    {
        ReadOnlySpan<byte> table = scramble.AsSpan((byte)id, from.Length);
        for (int i = 0; i < from.Length; i++)
            to[i] = (byte)(from[i] ^ table[i]);
    }

    static byte Sum(ReadOnlySpan<byte> bytes)
    {
        int sum = 0;
        foreach (byte value in bytes)
            sum += value;
        return (byte)sum;
    }
}
