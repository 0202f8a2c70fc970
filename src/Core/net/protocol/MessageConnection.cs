using System.Collections.Concurrent;
using System.Net.Sockets;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// The TCP connection between game and server, the same on both ends. Worker threads move the bytes; everything that they find
/// waits for <see cref="Poll"/>, which the owner calls once a frame on its own thread.
/// </summary>
/// <param name="codec">Knows how frames look.</param>
/// <param name="accepts">Asked on a worker thread: other messages are dropped on arrival. Mostly "has a handler".</param>
public sealed class MessageConnection(FrameCodec codec, Func<PROTOCOL, bool> accepts) : IDisposable
{
    readonly ConcurrentQueue<News> news = [];
    SocketLine? line;

    public event Action? Connected;
    public event Action? ConnectFailed;
    public event Action? Disconnected;
    public event Action<Message>? Received;

    /// <summary>Called on a worker thread when there is something to poll, for an owner that would rather sleep than look each frame.</summary>
    public Action? Wake { get; init; }

    /// <summary>Called on any thread with the reason for a failed or ended connection.</summary>
    public Action<string>? Log { get; init; }

    public bool IsConnected => line is { IsOpen: true };

    internal FrameCodec Codec => codec;

    /// <summary>Returns at once; <see cref="Connected"/> or <see cref="ConnectFailed"/> follows. An open connection is closed silently.</summary>
    public void Connect(string host, int port)
    {
        SocketLine? old = line;
        line = null;
        old?.End("Replaced by a new connection");
        try
        {
            line = new(this, new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp));
        }
        catch (SocketException error)
        {
            Tell(new(line, News.Kind.ConnectFailed), $"Socket Create Fail : {error.Message}");
            return;
        }

        _ = line.Connect(host, port);
    }

    /// <summary>The server's end: takes over a socket that is connected already.</summary>
    public void Accept(Socket accepted)
    {
        line = new(this, accepted);
        _ = line.Receive();
    }

    /// <summary>False, and nothing sent, without an open connection. Throws when the message does not fit into a frame.</summary>
    public bool Send(Message message)
    {
        if (!IsConnected)
            return false;
        line!.Send(message);
        return true;
    }

    /// <summary><see cref="Disconnected"/> follows at the next <see cref="Poll"/>, if there was a connection.</summary>
    public void Disconnect() => line?.End("Disconnected on request");

    /// <summary>Raises what has happened since the last call, in its order. If a handler throws, the next call goes on behind it.</summary>
    public void Poll()
    {
        while (news.TryDequeue(out News next))
        {
            if (next.Line == line)
                Raise(next);
        }
    }

    public void Dispose() => Disconnect();

    internal bool Accepts(PROTOCOL id) => accepts(id);

    internal void Tell(News next, string? reason = null)
    {
        if (reason != null)
            Log?.Invoke(reason);
        news.Enqueue(next);
        Wake?.Invoke();
    }

    void Raise(News next)
    {
        switch (next.What)
        {
            case News.Kind.Connected: Connected?.Invoke(); break;
            case News.Kind.Received: Received?.Invoke(next.Message!); break;
            case News.Kind.ConnectFailed:
                line = null;
                ConnectFailed?.Invoke();
                break;
            case News.Kind.Disconnected:
                line = null;
                Disconnected?.Invoke();
                break;
        }
    }
}
