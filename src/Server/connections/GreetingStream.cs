using System.Net.Sockets;

namespace Felthaven.Server.Connections;

/// <summary>
/// A connection that begins with a TLS greeting. Each step of a greeting keeps a processor busy, and anybody may send thousands at once. So
/// the steps take turns, and all others' messages find a free thread.
/// </summary>
/// <param name="socket">The connection, which ends with the stream.</param>
/// <param name="turn">Shared with all whose greetings have to wait for this one's.</param>
sealed class GreetingStream(Socket socket, SemaphoreSlim turn) : NetworkStream(socket, ownsSocket: true)
{
    bool isGreeting = true, isOn;

    public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
        isGreeting ? ReadInTurn(buffer, cancellationToken) : base.ReadAsync(buffer, cancellationToken);

    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        EndTurn();
        return base.WriteAsync(buffer, cancellationToken);
    }

    /// <summary>Called when the greeting has succeeded or failed.</summary>
    public void EndGreeting()
    {
        isGreeting = false;
        EndTurn();
    }

    /// <summary>A turn begins when bytes have arrived, and not before: whoever sends only half a greeting holds up nobody.</summary>
    async ValueTask<int> ReadInTurn(Memory<byte> buffer, CancellationToken end)
    {
        EndTurn();
        int size = await base.ReadAsync(buffer, end).ConfigureAwait(false);
        await turn.WaitAsync(end).ConfigureAwait(false);
        isOn = true;
        return size;
    }

    void EndTurn()
    {
        if (!isOn) return;
        isOn = false;
        turn.Release();
    }
}
