using System.Buffers;
using System.Net.Sockets;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Collects whole frames while earlier ones are still leaving, and sends them in their order. It only holds memory while there is something to send:
/// a server has thousands of these.
/// </summary>
/// <param name="socket">Sends the frames.</param>
/// <param name="codec">Turns messages into frames.</param>
/// <param name="most">Bytes that may wait until the other end reads them. If there are more, sending has failed.</param>
/// <param name="isBusy">Whether the thread that adds messages has no time to send them, and leaves that to others.</param>
/// <param name="failed">Called with the reason when sending fails.</param>
sealed class Outbox(Socket socket, FrameCodec codec, int most, bool isBusy, Action<Exception> failed) : IThreadPoolWorkItem
{
    readonly Lock gate = new();
    byte[] waiting = [];
    int size;
    int leaving;
    bool isSending;

    /// <summary>Bytes that the other end hasn't taken yet.</summary>
    public int Unread
    {
        get
        {
            lock (gate)
                return size + leaving;
        }
    }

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
                Grow();
            size += codec.Write(message, waiting.AsSpan(size));
            if (isSending)
                return;
            isSending = true;
        }
        if (isBusy)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        else
            _ = SendAll();
    }

    void IThreadPoolWorkItem.Execute() => _ = SendAll();

    async Task SendAll()
    {
        try
        {
            while (TakeWaiting() is { Count: > 0 } leaving)
            {
                for (int sent = 0; sent < leaving.Count;)
                    sent += await socket.SendAsync(leaving[sent..]).ConfigureAwait(false);
                ArrayPool<byte>.Shared.Return(leaving.Array!);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            failed(error);
        }
    }

    ArraySegment<byte> TakeWaiting()
    {
        lock (gate)
        {
            ArraySegment<byte> taken = new(waiting, 0, size);
            if (size > 0)
                waiting = [];
            size = 0;
            leaving = taken.Count;
            isSending = taken.Count > 0;
            return taken;
        }
    }

    void Grow()
    {
        byte[] larger = ArrayPool<byte>.Shared.Rent(Math.Max(2 * waiting.Length, 2 * FrameCodec.LargestFrame));
        waiting.AsSpan(0, size).CopyTo(larger);
        if (waiting.Length > 0)
            ArrayPool<byte>.Shared.Return(waiting);
        waiting = larger;
    }
}
