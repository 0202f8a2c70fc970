namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Carries the bytes of one connection, from connecting to its end. A new connection gets a new transport, so that late events of the old one can be
/// told apart and ignored.
/// </summary>
abstract class Transport(MessageConnection owner)
{
    int ended;

    public virtual bool IsOpen => ended == 0;

    /// <summary>Bytes that the other end hasn't taken yet.</summary>
    public virtual int Unread => 0;

    protected MessageConnection Owner => owner;

    public abstract void Send(Message message);

    /// <summary>Ends the connection. Only the first call counts, because later reasons are just consequences of the first.</summary>
    public void End(string reason)
    {
        if (!TryEnd())
            return;
        owner.Tell(new(this, ConnectionEvent.Kind.Disconnected), reason);
        Close();
    }

    protected bool TryEnd() => Interlocked.Exchange(ref ended, 1) == 0;

    protected abstract void Close();

    /// <summary>Passes on the wanted messages of complete frames, and returns how many bytes are left over.</summary>
    /// <param name="most">Frames after which it stops.</param>
    protected int Read(ReadOnlySpan<byte> stream, int most = int.MaxValue)
    {
        if (ended != 0)
            return 0;
        for (; most > 0 && FrameCutter.TryTake(ref stream, out ReadOnlySpan<byte> frame); most--)
        {
            if (owner.Accepts(FrameCodec.IdOf(frame)) && owner.Codec.Read(frame) is { } message)
                owner.Tell(new(this, ConnectionEvent.Kind.Received, message));
        }
        return stream.Length;
    }
}
