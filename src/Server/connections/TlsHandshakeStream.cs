using System.Net.Sockets;

namespace Felthaven.Server.Connections;

/// <summary>
/// A connection that begins with a TLS handshake. Each step of a handshake keeps a processor busy, and anybody may begin thousands at once.
/// So the steps take turns, and all others' messages find a free thread.
/// </summary>
/// <param name="socket">The connection, which ends with the stream.</param>
/// <param name="turn">Shared with all whose handshakes have to wait for this one's.</param>
sealed class TlsHandshakeStream(Socket socket, SemaphoreSlim turn) : NetworkStream(socket, ownsSocket: true)
{
    bool isInHandshake = true, hasTurn;

    public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
        isInHandshake ? ReadInTurn(buffer, cancellationToken) : base.ReadAsync(buffer, cancellationToken);

    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        EndTurn();
        return base.WriteAsync(buffer, cancellationToken);
    }

    /// <summary>Called when the handshake has succeeded or failed.</summary>
    public void EndHandshake()
    {
        isInHandshake = false;
        EndTurn();
    }

    /// <summary>A turn begins when bytes have arrived, and not before: a client that sends only half a handshake holds up nobody.</summary>
    async ValueTask<int> ReadInTurn(Memory<byte> buffer, CancellationToken end)
    {
        EndTurn();
        int size = await base.ReadAsync(buffer, end).ConfigureAwait(false);
        await turn.WaitAsync(end).ConfigureAwait(false);
        hasTurn = true;
        return size;
    }

    void EndTurn()
    {
        if (!hasTurn) return;
        hasTurn = false;
        turn.Release();
    }
}
