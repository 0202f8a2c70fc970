using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Felthaven.ServerBench;

/// <summary>A player's connection without the game: sends requests, and receives answers as soon as they arrive.</summary>
sealed class Guest : IDisposable
{
    static readonly ConnectionSettings settings = ConnectionSettings.Load();
    static readonly FrameCodec codec = new(settings.Scramble);
    static int guests;

    readonly MessageConnection connection;
    readonly SessionKey key = new(settings);
    readonly ConcurrentQueue<(Func<Message, bool> Fits, TaskCompletionSource<Message> Told)> waiting = [];
    TaskCompletionSource connected = new(TaskCreationOptions.RunContinuationsAsynchronously);
    (List<sbyte> Public, List<sbyte> Private)? ids;

    public Guest()
    {
        connection = new(codec, static _ => true) { Wake = () => connection!.Poll() };
        connection.Connected += () => connected.SetResult();
        connection.Received += Hear;
        connection.Disconnected += () =>
        {
            while (waiting.TryDequeue(out var next)) next.Told.TrySetException(new IOException("The line was lost."));
        };
    }

    /// <summary>Called for each message from the server.</summary>
    public event Action<Message>? Heard;

    public long Serial { get; private set; }

    /// <summary>Whether answers of a server in this process are thrown away unread, so that only the server's own time counts.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>Whether the guest speaks to the server as if from another machine.</summary>
    public bool IsEncrypted { get; init; }

    /// <summary>Gives the guest an account that was made without a connection.</summary>
    public void Take((byte[] Public, byte[] Private) account) =>
        ids = ([.. account.Public.Select(static value => (sbyte)value)], [.. account.Private.Select(static value => (sbyte)value)]);

    public async Task SignIn(int port)
    {
        await Connect(port);
        await SignIn();
    }

    /// <summary>
    /// Connects from 127.0.0.2, .3 and so on: a server allows only a thousand new accounts from one address, and drops some of many
    /// connections without a login.
    /// </summary>
    public async Task Connect(int port)
    {
        const int OfOneAddress = 500, Addresses = 250;
        int address = Interlocked.Increment(ref guests) / OfOneAddress % Addresses;
        Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(new IPAddress([127, 0, 0, (byte)(2 + address)]), 0));
        await socket.ConnectAsync(IPAddress.Loopback, port);
        connection.Accept(socket, IsEncrypted ? await Tls.Connect(socket, "localhost") : null);
        connected.TrySetResult();
    }

    /// <summary>Signs in to a server in this process, which answers at once. A guest who signs in again is the same player.</summary>
    public Task SignIn(GameServer server)
    {
        connection.Connect(hear => server.ConnectInProcess(bytes =>
        {
            if (!IsDeaf) hear(bytes);
        }));
        return SignIn();
    }

    public void Leave()
    {
        connection.Disconnect();
        connected = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    /// <summary>Sends a request without waiting for an answer.</summary>
    public void Send(Request request) => connection.Send(request);

    public async Task<T> Ask<T>(Request request) where T : Response
    {
        TaskCompletionSource<Message> told = new(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Enqueue((message => message is T, told));
        connection.Send(request);
        return (T)await told.Task;
    }

    /// <summary>Sends a request, and returns how many milliseconds the answer took.</summary>
    public async Task<double> Time<T>(Request request) where T : Response
    {
        long start = Stopwatch.GetTimestamp();
        await Ask<T>(request);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose() => connection.Dispose();

    async Task SignIn()
    {
        await connected.Task;
        key.Accept((await Ask<rs_handshake>(new rq_handshake())).key);
        if (ids == null)
        {
            rs_regist_account account = await Ask<rs_regist_account>(new rq_regist_account());
            if (account.result == 0) throw new IOException("The server has refused to make an account.");
            ids = (key.Decipher(account.publicId), key.Decipher(account.privateId));
        }

        rq_uid_login login = new() { publicId = key.Encipher(ids.Value.Public), privateId = key.Encipher(ids.Value.Private) };
        Serial = (await Ask<rs_login>(login)).userSerial;
    }

    void Hear(Message message)
    {
        Heard?.Invoke(message);
        if (waiting.TryPeek(out var next) && next.Fits(message) && waiting.TryDequeue(out next)) next.Told.SetResult(message);
    }
}
