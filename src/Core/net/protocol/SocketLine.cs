using System.Net.Sockets;

namespace Felthaven.Core.Net.Protocol;

/// <summary>One socket from its connecting to its end. A new connection gets a new line, so late news of an old one harms nobody.</summary>
sealed class SocketLine
{
    readonly MessageConnection owner;
    readonly Socket socket;
    readonly Outbox outbox;
    int ended;

    public SocketLine(MessageConnection owner, Socket socket)
    {
        this.owner = owner;
        this.socket = socket;
        // Aiming sends many small frames, and the other player watches them live.
        socket.NoDelay = true;
        outbox = new(socket, owner.Codec, error => End($"Send Function Fail : {error.Message}"));
    }

    public bool IsOpen => ended == 0 && socket.Connected;

    public void Send(Message message) => outbox.Add(message);

    public async Task Connect(string host, int port)
    {
        try
        {
            await socket.ConnectAsync(host, port).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or ArgumentException or NotSupportedException)
        {
            if (Interlocked.Exchange(ref ended, 1) == 0)
            {
                socket.Dispose();
                owner.Tell(new(this, News.Kind.ConnectFailed), $"Connect Function Fail : {error.Message}");
            }
            return;
        }
        owner.Tell(new(this, News.Kind.Connected));
        await Receive().ConfigureAwait(false);
    }

    public async Task Receive()
    {
        byte[] buffer = new byte[4 * FrameCodec.LargestFrame];
        int filled = 0;
        try
        {
            while (true)
            {
                int count = await socket.ReceiveAsync(buffer.AsMemory(filled)).ConfigureAwait(false);
                if (count == 0)
                    break;
                int rest = Read(buffer.AsSpan(0, filled + count));
                buffer.AsSpan(filled + count - rest, rest).CopyTo(buffer);
                filled = rest;
            }
            End("Received Zero bytes..Disconnect");
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidDataException)
        {
            End(error.Message);
        }
        socket.Dispose();
    }

    /// <summary>Ends the line once; later reasons are only its consequences.</summary>
    public void End(string reason)
    {
        if (Interlocked.Exchange(ref ended, 1) != 0)
            return;
        owner.Tell(new(this, News.Kind.Disconnected), reason);
        _ = Close();
    }

    /// <summary>Closing at once would take back the last messages, which the other end may not have read yet.</summary>
    async Task Close()
    {
        try
        {
            socket.Shutdown(SocketShutdown.Send);
            await Task.Delay(1000).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // There was no connection yet, or the other end has closed it.
        }
        socket.Dispose();
    }

    int Read(ReadOnlySpan<byte> stream)
    {
        if (ended != 0)
            return 0;
        while (FrameCutter.TryTake(ref stream, out ReadOnlySpan<byte> frame))
        {
            if (owner.Accepts(FrameCodec.IdOf(frame)) && owner.Codec.Read(frame) is { } message)
                owner.Tell(new(this, News.Kind.Received, message));
        }
        return stream.Length;
    }
}
