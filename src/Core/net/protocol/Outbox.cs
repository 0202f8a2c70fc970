using System.IO.Pipelines;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Collects whole frames while earlier ones are still leaving, and sends them in their order. It only holds memory while there is something
/// to send: a server has thousands of these.
/// </summary>
/// <param name="codec">Turns messages into frames.</param>
/// <param name="most">Bytes that may wait until the other end reads them. If there are more, sending has failed.</param>
/// <param name="isBusy">Whether the thread that adds messages has no time to send them, and leaves that to others.</param>
/// <param name="failed">Called with the reason when sending fails.</param>
sealed class Outbox(FrameCodec codec, int most, bool isBusy, Action<Exception> failed)
{
    static readonly PipeOptions sentAtOnce = SentBy(PipeScheduler.Inline), sentByOthers = SentBy(PipeScheduler.ThreadPool);

    readonly Lock gate = new();
    readonly Pipe frames = new(isBusy ? sentByOthers : sentAtOnce);
    int unread;

    /// <summary>Bytes that the other end hasn't taken yet.</summary>
    public int Unread => Volatile.Read(ref unread);

    public void Add(Message message)
    {
        lock (gate)
        {
            if (unread > most)
            {
                failed(new IOException("The other end does not read what it gets."));
                return;
            }
            int size = codec.Write(message, frames.Writer.GetSpan(FrameCodec.LargestFrame));
            Interlocked.Add(ref unread, size);
            frames.Writer.Advance(size);
            // Completes at once, since the pipe takes any number of bytes.
            _ = frames.Writer.FlushAsync();
        }
    }

    /// <summary>Sends until the connection ends.</summary>
    public async Task SendAll(Stream stream)
    {
        try
        {
            while (true)
            {
                ReadResult leaving = await frames.Reader.ReadAsync().ConfigureAwait(false);
                foreach (ReadOnlyMemory<byte> part in leaving.Buffer)
                {
                    await stream.WriteAsync(part).ConfigureAwait(false);
                    Interlocked.Add(ref unread, -part.Length);
                }
                frames.Reader.AdvanceTo(leaving.Buffer.End);
            }
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            failed(error);
        }
    }

    static PipeOptions SentBy(PipeScheduler sender) =>
        new(
            readerScheduler: sender, pauseWriterThreshold: 0, minimumSegmentSize: 2 * FrameCodec.LargestFrame,
            useSynchronizationContext: false);
}
