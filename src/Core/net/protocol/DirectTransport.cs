using System.Buffers;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// A connection within one process, for tests: what is sent has arrived when Send returns. Only plain functions and bytes pass, because the
/// two ends may have loaded this code separately. As on a socket, receiving no bytes means the end.
/// </summary>
sealed class DirectTransport(MessageConnection owner) : Transport(owner)
{
    readonly Lock gate = new();
    readonly byte[] frame = new byte[FrameCodec.LargestFrame];
    byte[] rest = [];

    /// <summary>Receives the bytes at the other end.</summary>
    public Action<byte[]>? Other { get; set; }

    public override void Send(Message message)
    {
        byte[] bytes;
        lock (gate)
            bytes = frame[..Owner.Codec.Write(message, frame)];
        Other?.Invoke(bytes);
    }

    public void Receive(byte[] bytes)
    {
        if (bytes.Length == 0)
        {
            End("The other end has closed the connection");
            return;
        }
        try
        {
            ReadOnlySequence<byte> stream = new([.. rest, .. bytes]);
            while (TryRead(ref stream))
            {
            }
            rest = stream.ToArray();
        }
        catch (InvalidDataException error)
        {
            End(error.Message);
        }
    }

    protected override void Close() => Other?.Invoke([]);
}
