using System.Buffers;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Carries the bytes of one connection, from connecting to its end. A new connection gets a new transport, so that late events of the old
/// one can be told apart and ignored.
/// </summary>
abstract class Transport(MessageConnection owner)
{
    int ended;

    public virtual bool IsOpen => ended == 0;

    /// <summary>Bytes that the other end hasn't taken yet.</summary>
    public virtual int Unread => 0;

    /// <summary>The key by which the game knows the server, "" if the connection isn't encrypted.</summary>
    public string ServerKey { get; protected set; } = "";

    protected MessageConnection Owner => owner;

    public abstract void Send(Message message);

    /// <summary>Ends the connection. Only the first call counts, because later reasons are just consequences of the first.</summary>
    public void End(string reason)
    {
        if (!TryEnd())
            return;
        owner.Enqueue(new(this, ConnectionEvent.Kind.Disconnected), reason);
        Close();
    }

    protected bool TryEnd() => Interlocked.Exchange(ref ended, 1) == 0;

    protected abstract void Close();

    /// <summary>
    /// Takes the next whole frame off the stream, and passes on its message if it is wanted. False when the frame hasn't arrived yet.
    /// </summary>
    protected bool TryRead(ref ReadOnlySequence<byte> stream)
    {
        if (!FrameCutter.TryTake(ref stream, out ReadOnlySpan<byte> frame))
            return false;
        if (ended == 0 && owner.Accepts(FrameCodec.IdOf(frame)) && owner.Codec.Read(frame) is { } message)
            owner.Enqueue(new(this, ConnectionEvent.Kind.Received, message));
        return true;
    }
}
