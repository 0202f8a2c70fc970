using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// The connection between game and server, the same on both ends. Worker threads send and receive; what they receive waits for
/// <see cref="Poll"/>, which the owner calls on its own thread.
/// </summary>
/// <param name="codec">Turns messages into frames and back.</param>
/// <param name="accepts">Whether messages of this id are wanted; all others are dropped on arrival. Called on worker threads.</param>
public sealed class MessageConnection(FrameCodec codec, Func<PROTOCOL, bool> accepts) : IDisposable
{
    const int MostAtOnce = 1000;

    readonly ConcurrentQueue<ConnectionEvent> news = [];
    volatile TaskCompletionSource? crowded;
    Transport? transport;

    /// <summary>
    /// False until <see cref="Connected"/> was raised. What was meant for the last server must not reach another one that has just answered
    /// at its address.
    /// </summary>
    bool isReady;

    public event Action? Connected;
    public event Action? ConnectFailed;
    public event Action? Disconnected;
    public event Action<Message>? Received;

    /// <summary>
    /// Called on any thread when there is something to poll, for an owner that sleeps until then instead of polling all the time.
    /// </summary>
    public Action? Wake { get; init; }

    /// <summary>Called on any thread with the reason for a failed or ended connection.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>Bytes that may wait until the other end reads them. If there are more, the connection is given up.</summary>
    public int MostUnread { get; init; } = 1024 * FrameCodec.LargestFrame;

    /// <summary>Whether the owner's thread serves many connections, so that worker threads have to send for it.</summary>
    public bool IsBusy { get; init; }

    public bool IsConnected => isReady && transport is { IsOpen: true };

    /// <summary>The key by which the game knows the current server; "" if the connection isn't encrypted.</summary>
    public string ServerKey => transport?.ServerKey ?? "";

    /// <summary>Bytes that wait until the other end reads them.</summary>
    public int Unread => transport is { IsOpen: true } open ? open.Unread : 0;

    /// <summary>Events that may wait for <see cref="Poll"/>. If there are more, nothing is received until it has caught up.</summary>
    public int MostWaiting { get; init; } = MostAtOnce;

    internal FrameCodec Codec => codec;

    /// <summary>
    /// Returns at once; <see cref="Connected"/> or <see cref="ConnectFailed"/> follows. An open connection is closed silently.
    /// </summary>
    /// <param name="host">The server's address or name. Names are only looked up for IPv4.</param>
    /// <param name="port">The server's port.</param>
    /// <param name="isEncrypted">Whether the server speaks TLS. <see cref="ServerKey"/> then says which server it is.</param>
    public void Connect(string host, int port, bool isEncrypted = false)
    {
        LeaveOldConnection();
        SocketTransport next;
        try
        {
            AddressFamily family = IPAddress.TryParse(host, out IPAddress? number) ? number.AddressFamily : AddressFamily.InterNetwork;
            next = new(this, new Socket(family, SocketType.Stream, ProtocolType.Tcp));
        }
        catch (SocketException error)
        {
            Enqueue(new(transport, ConnectionEvent.Kind.ConnectFailed), $"Socket Create Fail : {error.Message}");
            return;
        }
        transport = next;
        _ = next.Connect(host, port, isEncrypted);
    }

    /// <summary>Connects to a server in this process, without sockets.</summary>
    /// <param name="join">Takes the receiver of the server's bytes and returns the receiver of the game's, or null if the server
    /// refuses.</param>
    public void Connect(Func<Action<byte[]>, Action<byte[]>?> join)
    {
        LeaveOldConnection();
        DirectTransport next = new(this);
        (transport, isReady) = (next, true);
        next.Other = join(next.Receive);
        Enqueue(new(next, next.Other == null ? ConnectionEvent.Kind.ConnectFailed : ConnectionEvent.Kind.Connected));
    }

    /// <summary>The server's end: takes over a socket that is connected already.</summary>
    /// <param name="accepted">The socket.</param>
    /// <param name="encrypted">Its stream, if the two ends have begun to speak TLS.</param>
    public void Accept(Socket accepted, Stream? encrypted = null)
    {
        SocketTransport next = new(this, accepted);
        (transport, isReady) = (next, true);
        _ = next.Talk(encrypted ?? new NetworkStream(accepted, ownsSocket: true));
    }

    /// <summary>
    /// The server's end without sockets. The parameter receives the server's bytes, the returned function receives the game's.
    /// </summary>
    public Action<byte[]> Accept(Action<byte[]> game)
    {
        DirectTransport next = new(this) { Other = game };
        (transport, isReady) = (next, true);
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

    /// <summary>
    /// Raises the events of all that has happened since the last call, in order. If a handler throws, the next call continues after that
    /// event.
    /// </summary>
    /// <param name="most">How many events one call raises at most, so that a flood of them doesn't keep the owner from other work.</param>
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

    internal void Enqueue(ConnectionEvent next, string? reason = null)
    {
        if (reason != null)
            Log?.Invoke(reason);
        news.Enqueue(next);
        Wake?.Invoke();
    }

    /// <summary>Completes when there is room for more events.</summary>
    internal Task HasRoom()
    {
        if (news.Count < MostWaiting)
            return Task.CompletedTask;
        TaskCompletionSource wait = new(TaskCreationOptions.RunContinuationsAsynchronously);
        crowded = wait;
        // Poll may have made room before it could see the new task, and would never complete it.
        return news.Count < MostWaiting ? Task.CompletedTask : wait.Task;
    }

    void LeaveOldConnection()
    {
        Transport? old = transport;
        (transport, isReady) = (null, false);
        old?.End("Replaced by a new connection");
    }

    void Raise(ConnectionEvent next)
    {
        switch (next.What)
        {
            case ConnectionEvent.Kind.Connected:
                isReady = true;
                Connected?.Invoke();
                break;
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
