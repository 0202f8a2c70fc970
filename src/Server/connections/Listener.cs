using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Felthaven.Server.Connections;

/// <summary>
/// Accepts clients and browsers at one address. Their first byte tells them apart: a request for a page begins with a capital letter, a
/// client with the length of its first, short message. A TLS greeting names the protocol that follows; from other machines nothing else is
/// taken, because anybody on the way could read it.
/// </summary>
sealed class Listener
{
    /// <summary>The first byte of every TLS connection.</summary>
    const byte TlsGreeting = 22;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan betweenSigns = TimeSpan.FromSeconds(1);

    readonly GameServer server;
    readonly IPAddress address;
    readonly ConnectionLimit<CancellationTokenSource> callers = new(static first => first.Cancel());

    /// <summary>Greetings of one address are answered one after the other. A few addresses share a turn, so that it needs no upkeep.</summary>
    readonly SemaphoreSlim[] turns = [.. Enumerable.Range(0, 64).Select(static _ => new SemaphoreSlim(1))];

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
        _ = Welcome(listener);
    }

    public void Close()
    {
        listener?.Dispose();
        listener = null;
    }

    async Task Welcome(TcpListener listener)
    {
        while (true)
        {
            try
            {
                Socket socket = await listener.AcceptSocketAsync().ConfigureAwait(false);
                server.Clients.NoteActivity();
                _ = Greet(socket);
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
                // The caller has hung up already, or too many sockets are open.
                await Task.Delay(pause, server.Clock).ConfigureAwait(false);
            }
        }
    }

    async Task Greet(Socket socket)
    {
        // Never disposed, since the limit may cancel it at any time. Its timer ends by itself.
        CancellationTokenSource end = new(patience, server.Clock);
        IPAddress caller = IPAddress.None;
        try
        {
            byte[] first = new byte[1];
            caller = ((IPEndPoint)socket.RemoteEndPoint!).Address;
            callers.Add(end, caller);
            if (await socket.ReceiveAsync(first, SocketFlags.Peek, end.Token).ConfigureAwait(false) == 0) socket.Dispose();
            else if (first[0] == TlsGreeting) await ShowEncrypted(socket, end.Token).ConfigureAwait(false);
            else if (!server.IsThisMachine(socket)) await AskToUpdate(socket, end).ConfigureAwait(false);
            else await Show(socket, new NetworkStream(socket, ownsSocket: true), char.IsAsciiLetterUpper((char)first[0]), end.Token)
                .ConfigureAwait(false);
        }
        catch (Exception problem) when (problem is SocketException or OperationCanceledException or ObjectDisposedException or IOException
            or AuthenticationException)
        {
            socket.Dispose();
        }
        finally
        {
            callers.Remove(end, caller);
        }
    }

    async Task ShowEncrypted(Socket socket, CancellationToken end)
    {
        if (server.Key == null)
        {
            socket.Dispose();
            return;
        }

        IPAddress caller = ((IPEndPoint)socket.RemoteEndPoint!).Address;
        GreetingStream greeting = new(socket, turns[(uint)caller.GetHashCode() % turns.Length]);
        SslStream stream;
        try
        {
            stream = await server.Key.Greet(greeting, end).ConfigureAwait(false);
        }
        finally
        {
            greeting.EndGreeting();
        }

        await Show(socket, stream, stream.NegotiatedApplicationProtocol != Tls.Messages, end).ConfigureAwait(false);
    }

    async Task Show(Socket socket, Stream stream, bool isBrowser, CancellationToken end)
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
            end.CancelAfter(patience);
            await socket.SendAsync(bytes.AsMemory(0, server.Codec.Write(answer, bytes)), end.Token).ConfigureAwait(false);
            answer = new rs_alive();
            // One answer to all that has arrived meanwhile: nobody can keep the server busy with it.
            await Task.Delay(betweenSigns, server.Clock, end.Token).ConfigureAwait(false);
        }

        socket.Dispose();
    }
}
