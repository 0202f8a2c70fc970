namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// The way that bytes take, from connecting to the end. A new connection gets a new transport, so late news of an old one harms nobody.
/// </summary>
abstract class Transport(MessageConnection owner)
{
    int ended;

    public virtual bool IsOpen => ended == 0;

    protected MessageConnection Owner => owner;

    public abstract void Send(Message message);

    /// <summary>Ends the line once; later reasons are only its consequences.</summary>
    public void End(string reason)
    {
        if (!TryEnd())
            return;
        owner.Tell(new(this, ConnectionEvent.Kind.Disconnected), reason);
        Close();
    }

    protected bool TryEnd() => Interlocked.Exchange(ref ended, 1) == 0;

    protected abstract void Close();

    /// <summary>Hands on the whole frames and answers how many bytes are left over.</summary>
    protected int Read(ReadOnlySpan<byte> stream)
    {
        if (ended != 0)
            return 0;
        while (FrameCutter.TryTake(ref stream, out ReadOnlySpan<byte> frame))
        {
            if (owner.Accepts(FrameCodec.IdOf(frame)) && owner.Codec.Read(frame) is { } message)
                owner.Tell(new(this, ConnectionEvent.Kind.Received, message));
        }
        return stream.Length;
    }
}
