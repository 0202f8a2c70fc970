using System.Net;
using System.Net.Sockets;

namespace Felthaven.Server.Lines;

/// <summary>
/// Where games come in, and browsers too: one address is enough for the game, its data and its pictures. They differ in their first byte:
/// a request for a page begins with a capital letter, a game with the length of its first, short message.
/// </summary>
sealed class Door : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    readonly GameServer server;
    readonly TcpListener listener;

    public Door(GameServer server, IPEndPoint address)
    {
        this.server = server;
        listener = new(address);
        listener.Start(backlog: 1000);
        _ = Open();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose() => listener.Dispose();

    async Task Open()
    {
        while (true)
        {
            try
            {
                Socket socket = await listener.AcceptSocketAsync().ConfigureAwait(false);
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
                // Whoever came has gone again.
            }
        }
    }

    async Task Show(Socket socket)
    {
        try
        {
            byte[] first = new byte[1];
            using CancellationTokenSource end = new(patience, server.Clock);
            if (await socket.ReceiveAsync(first, SocketFlags.Peek, end.Token).ConfigureAwait(false) == 0) socket.Dispose();
            else server.Enter(socket);
        }
        catch (Exception end) when (end is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            socket.Dispose();
        }
    }
}
