using System.Net.Sockets;

namespace Felthaven.Core.Net.Protocol;

/// <summary>Collects whole frames while earlier ones are still leaving, and sends them in their order.</summary>
/// <param name="socket">Sends the frames.</param>
/// <param name="codec">Turns messages into frames.</param>
/// <param name="most">Bytes that may wait until the other end reads them. If there are more, sending has failed.</param>
/// <param name="failed">Called with the reason when sending fails.</param>
sealed class Outbox(Socket socket, FrameCodec codec, int most, Action<Exception> failed)
{
    readonly Lock gate = new();
    byte[] waiting = new byte[2 * FrameCodec.LargestFrame];
    byte[] leaving = new byte[2 * FrameCodec.LargestFrame];
    int size;
    bool isSending;

    /// <summary>Whether frames are still being sent.</summary>
    public bool IsSending
    {
        get
        {
            lock (gate)
                return isSending;
        }
    }

    public void Add(Message message)
    {
        lock (gate)
        {
            if (size > most)
            {
                failed(new IOException("The other end does not read what it gets."));
                return;
            }
            if (waiting.Length - size < FrameCodec.LargestFrame)
                Array.Resize(ref waiting, 2 * waiting.Length);
            size += codec.Write(message, waiting.AsSpan(size));
            if (isSending)
                return;
            isSending = true;
        }
        _ = SendAll();
    }

    async Task SendAll()
    {
        try
        {
            for (int count = TakeWaiting(); count > 0; count = TakeWaiting())
            {
                for (int sent = 0; sent < count;)
                    sent += await socket.SendAsync(leaving.AsMemory(sent, count - sent)).ConfigureAwait(false);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            failed(error);
        }
    }

    int TakeWaiting()
    {
        lock (gate)
        {
            (waiting, leaving) = (leaving, waiting);
            int count = size;
            size = 0;
            isSending = count > 0;
            return count;
        }
    }
}
