using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Felthaven.Server.Connections;

/// <summary>
/// Accepts clients and browsers at one address. Their first byte tells them apart: a request for a page begins with a capital letter, a
/// client with the length of its first, short message. A TLS handshake names the protocol that follows; from other machines nothing else
/// is taken, because anybody on the way could read it.
/// </summary>
sealed class Listener
{
    /// <summary>The first byte of every TLS connection.</summary>
    const byte TlsHandshake = 22;

    static readonly TimeSpan timeout = TimeSpan.FromSeconds(20);
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan keepAliveInterval = TimeSpan.FromSeconds(1);

    readonly GameServer server;
    readonly IPAddress address;
    readonly ConnectionLimit<CancellationTokenSource> newConnections = new(static first => first.Cancel());

    /// <summary>Handshakes of one address take turns. A few addresses share them, so that no list of addresses has to be kept.</summary>
    readonly SemaphoreSlim[] handshakeTurns = [.. Enumerable.Range(0, 64).Select(static _ => new SemaphoreSlim(1))];

    TcpListener? listener;

    public Listener(GameServer server, IPAddress address, int port)
    {
        (this.server, this.address) = (server, address);
        Port = port;
        Open();
    }

    public int Port { get; private set; }

    /// <summary>Whether other machines can connect.</summary>
    public bool IsOpenToOthers => !IPAddress.IsLoopback(address);

    public void Open()
    {
        if (listener != null) return;
        listener = new(address, Port);
        listener.Start(backlog: 1000);
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = AcceptAll(listener);
    }

    public void Close()
    {
        listener?.Dispose();
        listener = null;
    }

    async Task AcceptAll(TcpListener listener)
    {
        while (true)
        {
            try
            {
                Socket socket = await listener.AcceptSocketAsync().ConfigureAwait(false);
                server.Clients.NoteActivity();
                _ = Dispatch(socket);
            }
            catch (Exception end) when (end is ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            catch (SocketException problem) when (problem.SocketErrorCode == SocketError.OperationAborted)
            {
                return;
            }
            catch (SocketException)
            {
                // The client has disconnected already, or too many sockets are open.
                await Task.Delay(pause, server.Clock).ConfigureAwait(false);
            }
        }
    }

    async Task Dispatch(Socket socket)
    {
        // Never disposed, since the limit may cancel it at any time. Its timer ends by itself.
        CancellationTokenSource end = new(timeout, server.Clock);
        IPAddress remote = IPAddress.None;
        try
        {
            byte[] first = new byte[1];
            remote = HomeAddress.Of(socket);
            newConnections.Add(end, remote);
            if (await socket.ReceiveAsync(first, SocketFlags.Peek, end.Token).ConfigureAwait(false) == 0) socket.Dispose();
            else if (first[0] == TlsHandshake) await ServeEncrypted(socket, end.Token).ConfigureAwait(false);
            else if (!server.IsThisMachine(socket)) await AskToUpdate(socket, end).ConfigureAwait(false);
            else await Serve(socket, new NetworkStream(socket, ownsSocket: true), char.IsAsciiLetterUpper((char)first[0]), end.Token)
                .ConfigureAwait(false);
        }
        catch (Exception problem) when (problem is SocketException or OperationCanceledException or ObjectDisposedException or IOException
            or AuthenticationException)
        {
            socket.Dispose();
        }
        finally
        {
            newConnections.Remove(end, remote);
        }
    }

    async Task ServeEncrypted(Socket socket, CancellationToken end)
    {
        if (server.Key == null)
        {
            socket.Dispose();
            return;
        }

        SemaphoreSlim turns = handshakeTurns[(uint)HomeAddress.Of(socket).GetHashCode() % handshakeTurns.Length];
        TlsHandshakeStream handshake = new(socket, turns);
        SslStream stream;
        try
        {
            stream = await server.Key.AcceptTls(handshake, end).ConfigureAwait(false);
        }
        finally
        {
            handshake.EndHandshake();
        }

        await Serve(socket, stream, stream.NegotiatedApplicationProtocol != Tls.Messages, end).ConfigureAwait(false);
    }

    async Task Serve(Socket socket, Stream stream, bool isBrowser, CancellationToken end)
    {
        if (!isBrowser) server.AddClient(socket, stream);
        else if (server.Website != null) await server.Website.Serve(socket, stream, server, end).ConfigureAwait(false);
        else await stream.DisposeAsync().ConfigureAwait(false);
    }

    /// <summary>
    /// Games that don't encrypt yet understand at least that there is a newer version. They don't try to sign in then, and only need signs of
    /// life: otherwise they would soon report a lost connection over the sentence that asks to update.
    /// </summary>
    async Task AskToUpdate(Socket socket, CancellationTokenSource end)
    {
        Version own = server.Settings.Version;
        Response answer = new rs_version { clientMajorVer = [own.Major], clientMinorVer = [own.Minor + 1] };
        byte[] bytes = new byte[FrameCodec.LargestFrame];
        while (await socket.ReceiveAsync(bytes, end.Token).ConfigureAwait(false) > 0)
        {
            end.CancelAfter(timeout);
            await socket.SendAsync(bytes.AsMemory(0, server.Codec.Write(answer, bytes)), end.Token).ConfigureAwait(false);
            answer = new rs_alive();
            // One answer to all that has arrived meanwhile: nobody can keep the server busy with it.
            await Task.Delay(keepAliveInterval, server.Clock, end.Token).ConfigureAwait(false);
        }

        socket.Dispose();
    }
}
