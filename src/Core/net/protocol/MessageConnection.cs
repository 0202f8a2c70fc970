using System.Collections.Concurrent;
using System.Net.Sockets;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// The connection between game and server, the same on both ends. Worker threads move the bytes; everything that they find
/// waits for <see cref="Poll"/>, which the owner calls once a frame on its own thread.
/// </summary>
/// <param name="codec">Knows how frames look.</param>
/// <param name="accepts">Asked on a worker thread: other messages are dropped on arrival. Mostly "has a handler".</param>
public sealed class MessageConnection(FrameCodec codec, Func<PROTOCOL, bool> accepts) : IDisposable
{
    const int MostAtOnce = 1000;

    readonly ConcurrentQueue<ConnectionEvent> news = [];
    volatile TaskCompletionSource? crowded;
    Transport? transport;

    public event Action? Connected;
    public event Action? ConnectFailed;
    public event Action? Disconnected;
    public event Action<Message>? Received;

    /// <summary>Called on a worker thread when there is something to poll, for an owner that would rather sleep than look each frame.</summary>
    public Action? Wake { get; init; }

    /// <summary>Called on any thread with the reason for a failed or ended connection.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>Bytes that the other end may leave unread before it is taken for gone.</summary>
    public int MostUnread { get; init; } = 1024 * FrameCodec.LargestFrame;

    public bool IsConnected => transport is { IsOpen: true };

    /// <summary>Messages that wait for <see cref="Poll"/>. Who sends faster than we look gets no further until we have caught up.</summary>
    public int MostWaiting { get; init; } = MostAtOnce;

    internal FrameCodec Codec => codec;

    /// <summary>Returns at once; <see cref="Connected"/> or <see cref="ConnectFailed"/> follows. An open connection is closed silently.</summary>
    public void Connect(string host, int port)
    {
        LeaveOldLine();
        SocketTransport next;
        try
        {
            next = new(this, new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp));
        }
        catch (SocketException error)
        {
            Tell(new(transport, ConnectionEvent.Kind.ConnectFailed), $"Socket Create Fail : {error.Message}");
            return;
        }
        transport = next;
        _ = next.Connect(host, port);
    }

    /// <summary>
    /// The same without sockets, to a server in this process. It is given where our bytes arrive and answers where its own do, or null
    /// when it takes nobody.
    /// </summary>
    public void Connect(Func<Action<byte[]>, Action<byte[]>?> join)
    {
        LeaveOldLine();
        DirectTransport next = new(this);
        transport = next;
        next.Other = join(next.Receive);
        Tell(new(next, next.Other == null ? ConnectionEvent.Kind.ConnectFailed : ConnectionEvent.Kind.Connected));
    }

    /// <summary>The server's end: takes over a socket that is connected already.</summary>
    public void Accept(Socket accepted)
    {
        SocketTransport next = new(this, accepted);
        transport = next;
        _ = next.Receive();
    }

    /// <summary>The server's end without sockets: answers where the game's bytes arrive.</summary>
    public Action<byte[]> Accept(Action<byte[]> game)
    {
        DirectTransport next = new(this) { Other = game };
        transport = next;
        return next.Receive;
    }

    /// <summary>False, and nothing sent, without an open connection. Throws when the message does not fit into a frame.</summary>
    public bool Send(Message message)
    {
        if (!IsConnected)
            return false;
        transport!.Send(message);
        return true;
    }

    /// <summary><see cref="Disconnected"/> follows at the next <see cref="Poll"/>, if there was a connection.</summary>
    public void Disconnect() => transport?.End("Disconnected on request");

    /// <summary>Raises what has happened since the last call, in its order. If a handler throws, the next call goes on behind it.</summary>
    /// <param name="most">However much there is, it doesn't keep us from everything else.</param>
    public void Poll(int most = MostAtOnce)
    {
        for (int count = 0; count < most && news.TryDequeue(out ConnectionEvent next); count++)
        {
            if (next.Transport == transport)
                Raise(next);
        }
        if (news.Count < MostWaiting)
            crowded?.TrySetResult();
        if (!news.IsEmpty)
            Wake?.Invoke();
    }

    public void Dispose() => Disconnect();

    internal bool Accepts(PROTOCOL id) => accepts(id);

    internal void Tell(ConnectionEvent next, string? reason = null)
    {
        if (reason != null)
            Log?.Invoke(reason);
        news.Enqueue(next);
        Wake?.Invoke();
    }

    /// <summary>Ends when there is room for more news.</summary>
    internal Task HasRoom()
    {
        if (news.Count < MostWaiting)
            return Task.CompletedTask;
        TaskCompletionSource wait = new(TaskCreationOptions.RunContinuationsAsynchronously);
        crowded = wait;
        // The last look may have come just before.
        return news.Count < MostWaiting ? Task.CompletedTask : wait.Task;
    }

    void LeaveOldLine()
    {
        Transport? old = transport;
        transport = null;
        old?.End("Replaced by a new connection");
    }

    void Raise(ConnectionEvent next)
    {
        switch (next.What)
        {
            case ConnectionEvent.Kind.Connected: Connected?.Invoke(); break;
            case ConnectionEvent.Kind.Received: Received?.Invoke(next.Message!); break;
            case ConnectionEvent.Kind.ConnectFailed:
                transport = null;
                ConnectFailed?.Invoke();
                break;
            case ConnectionEvent.Kind.Disconnected:
                transport = null;
                Disconnected?.Invoke();
                break;
        }
    }
}
