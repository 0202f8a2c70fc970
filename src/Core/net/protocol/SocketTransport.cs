using System.Buffers;
using System.Globalization;
using System.IO.Pipelines;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Felthaven.Core.Net.Protocol;

/// <summary>A connection over TCP, encrypted or not.</summary>
sealed class SocketTransport : Transport
{
    readonly Socket socket;
    readonly Outbox outbox;

    public SocketTransport(MessageConnection owner, Socket socket) : base(owner)
    {
        this.socket = socket;
        // Sends small frames at once: aiming makes many of them, and the opponent watches it live.
        socket.NoDelay = true;
        outbox = new(owner.Codec, owner.MostUnread, owner.IsBusy, error => End($"Send Function Fail : {error.Message}"));
    }

    public override bool IsOpen => base.IsOpen && socket.Connected;

    public override int Unread => outbox.Unread;

    public override void Send(Message message) => outbox.Add(message);

    public async Task Connect(string host, int port, bool isEncrypted)
    {
        Stream stream;
        try
        {
            // Name servers know a name with an umlaut only by its ASCII spelling.
            await socket.ConnectAsync(new IdnMapping().GetAscii(host), port).ConfigureAwait(false);
            if (isEncrypted)
            {
                SslStream secure = await Tls.Connect(socket, host).ConfigureAwait(false);
                ServerKey = Tls.KeyOf(secure.RemoteCertificate!);
                stream = secure;
            }
            else
                stream = new NetworkStream(socket, ownsSocket: true);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or ArgumentException or NotSupportedException
            or IOException or AuthenticationException)
        {
            if (TryEnd())
            {
                socket.Dispose();
                Owner.Enqueue(new(this, ConnectionEvent.Kind.ConnectFailed), $"Connect Function Fail : {error.Message}");
            }
            return;
        }
        Owner.Enqueue(new(this, ConnectionEvent.Kind.Connected));
        await Talk(stream).ConfigureAwait(false);
    }

    /// <summary>Sends and receives until the connection ends.</summary>
    public async Task Talk(Stream stream)
    {
        _ = outbox.SendAll(stream);
        try
        {
            // Holds no buffer while nothing arrives: most of a server's connections are silent.
            PipeReader input = PipeReader.Create(stream, new(useZeroByteReads: true));
            ReadResult arrived;
            do
            {
                arrived = await input.ReadAsync().ConfigureAwait(false);
                ReadOnlySequence<byte> frames = arrived.Buffer;
                while (TryRead(ref frames))
                {
                    // A buffer holds hundreds of short frames, which would need ten times its memory as messages. After the end, frames are
                    // only read so that the other end can read its last ones.
                    if (IsOpen)
                        await Owner.HasRoom().ConfigureAwait(false);
                }
                input.AdvanceTo(frames.Start, frames.End);
            }
            while (!arrived.IsCompleted);
            End("Received Zero bytes..Disconnect");
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException or InvalidDataException)
        {
            End(error.Message);
        }
        await stream.DisposeAsync().ConfigureAwait(false);
    }

    /// <summary>Closes the socket after a while: closing it at once could discard messages that the other end hasn't read yet.</summary>
    protected override async void Close()
    {
        const int Patience = 100, Moment = 10;
        try
        {
            // The last message, which often says why the connection ends, may still wait behind earlier ones.
            for (int waited = 0; outbox.Unread > 0 && waited < Patience; waited++)
                await Task.Delay(Moment).ConfigureAwait(false);
            socket.Shutdown(SocketShutdown.Send);
            await Task.Delay(1000).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // There was no connection yet, or the other end has closed it.
        }
        socket.Dispose();
    }
}
