using System.Net;
using System.Net.Sockets;

namespace Felthaven.Server.Connections;

/// <summary>
/// Accepts clients and browsers at one address. Their first byte tells them apart: a request for a page begins with a capital letter, a
/// client with the length of its first, short message.
/// </summary>
sealed class Listener
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);

    readonly GameServer server;
    readonly IPAddress address;
    readonly ConnectionLimit<CancellationTokenSource> callers = new(static first => first.Cancel());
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
                server.Clients.Knock();
                _ = Show(socket);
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

    async Task Show(Socket socket)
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
            else if (server.Website != null && char.IsAsciiLetterUpper((char)first[0]))
                await server.Website.Serve(socket, server, end.Token).ConfigureAwait(false);
            else server.Enter(socket);
        }
        catch (Exception problem) when (problem is SocketException or OperationCanceledException or ObjectDisposedException or IOException)
        {
            socket.Dispose();
        }
        finally
        {
            callers.Remove(end, caller);
        }
    }
}
