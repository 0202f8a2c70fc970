using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Felthaven.Server.Accounts;
using Felthaven.Server.Connections;
using Felthaven.Server.Web;

namespace Felthaven.Server;

/// <summary>
/// The house's own game server. It has no state outside of this object, so that a process can hold many. All requests are handled one after
/// another: on a thread of its own while it listens, else on the thread of whoever sends or lets time pass.
/// </summary>
public sealed class GameServer : IDisposable
{
    static readonly TimeSpan round = TimeSpan.FromSeconds(1), betweenCopies = TimeSpan.FromDays(1);

    readonly Lock gate = new();
    readonly ConcurrentQueue<Client> callers = [];
    readonly AutoResetEvent bell = new(false);
    readonly HashSet<string> complaints = [];
    readonly KeptFile file;
    readonly DateTime begins;
    readonly long beginsAt;
    readonly FrameCodec codec;
    Listener? listener;
    Thread? thread;
    volatile bool isEnded;

    /// <param name="data">Tables, parameters and texts.</param>
    /// <param name="settings">What game and server must agree on.</param>
    /// <param name="database">The file in which everything is kept; made when there is none.</param>
    /// <param name="clock">All time comes from it.</param>
    /// <param name="chance">All chance comes from it, except for the secrets of accounts and lines.</param>
    /// <param name="log">Hears what developers should know; called on any thread.</param>
    /// <exception cref="IOException">The database can't be used, or another server has it.</exception>
    public GameServer(GameData data, ConnectionSettings settings, string database, TimeProvider clock, Random chance, Action<string> log)
    {
        (Data, Settings, Clock, Chance, Log) = (data, settings, clock, chance, log);
        (begins, beginsAt) = (clock.GetUtcNow().UtcDateTime, clock.GetTimestamp());
        file = new(new SafeDatabase(Path.GetFullPath(database), log), log);
        Memory = new(file);
        codec = new(settings.Scramble);
        Plans = new(clock);
        Clients = new(this);
        Arrivals = new(this);
        Plans.Add(round, LookAround);
        Plans.Add(betweenCopies, KeepCopy);
    }

    /// <summary>What browsers find at the server's address.</summary>
    public Website? Website { get; init; }

    /// <summary>
    /// So many requests a second of one line are heard, and more have to wait. Much of what one player sends others hear, whose games a flood
    /// would keep busy.
    /// </summary>
    public int MostOfOneLine { get; init; } = int.MaxValue;

    /// <summary>How long nobody has been connected.</summary>
    public TimeSpan Loneliness => Clients.Loneliness;

    /// <summary>Hears of each request that has changed what is kept.</summary>
    public Action<PROTOCOL>? Changed { get; set; }

    internal GameData Data { get; }

    internal ConnectionSettings Settings { get; }

    internal TimeProvider Clock { get; }

    internal Random Chance { get; }

    internal Action<string> Log { get; }

    internal Memory Memory { get; }

    internal Plans Plans { get; }

    internal Clients Clients { get; }

    internal Arrivals Arrivals { get; }

    internal Faults Faults { get; } = new();

    /// <summary>By order: as if nobody listened.</summary>
    internal bool IsRefusing
    {
        get;
        set
        {
            field = value;
            if (value) listener?.Close();
            else listener?.Open();
        }
    }

    /// <summary>Friends on other machines may play here.</summary>
    internal bool IsOpenToOthers => listener is { IsOpenToOthers: true };

    /// <summary>
    /// For how long something lasts. It shows the time of the start at the start, and then nobody sets it; the clock on the wall may jump.
    /// </summary>
    internal DateTime Steady => begins + Clock.GetElapsedTime(beginsAt);

    /// <summary>Another one each time a server starts.</summary>
    internal Guid Run { get; } = Guid.NewGuid();

    /// <summary>By order: so far ahead of the clock on the wall.</summary>
    internal TimeSpan Ahead { get; set; }

    internal DateTime Now => Clock.GetLocalNow().DateTime + Ahead;

    /// <summary>Takes games in from now on.</summary>
    /// <param name="port">0 takes any free one.</param>
    /// <param name="address">Where this machine is reached; null only by itself.</param>
    /// <returns>The port.</returns>
    /// <exception cref="SocketException">The port is taken, or this machine doesn't have the address.</exception>
    public int Listen(int port, IPAddress? address = null)
    {
        listener = new(this, address ?? IPAddress.Loopback, port);
        thread = new(Serve) { IsBackground = true, Name = "Game server" };
        thread.Start();
        return listener.Port;
    }

    /// <summary>Takes in a game of this process: it hands over where its bytes arrive and gets where ours do. No bytes mean the end.</summary>
    public Action<byte[]>? Join(Action<byte[]> game)
    {
        if (IsRefusing) return null;
        Action<byte[]>? receive = null;
        Enter(IPAddress.Loopback, codec, connection => receive = connection.Accept(game), () =>
        {
            CatchUp();
            bell.Set();
        });
        return receive;
    }

    /// <summary>Does all that is due by now, and answers how long there will be nothing more if nobody calls.</summary>
    public TimeSpan CatchUp()
    {
        // What a game answers to our answer comes in while we still work; the loop below finds it.
        if (gate.IsHeldByCurrentThread) return TimeSpan.Zero;
        while (true)
        {
            // An order, or the server's end, comes in between, however many requests there are.
            lock (gate)
            {
                if (isEnded) return TimeSpan.Zero;
                // Neither a thousand plans nor a thousand requests of one player keep the others waiting.
                bool isDue = Plans.TakeDue(out Action deed);
                if (isDue) deed();
                if (callers.TryDequeue(out Client? client)) client.Answer();
                else if (!isDue) return Plans.Rest;
            }
        }
    }

    /// <summary>Does something in one go, as if a player had asked for it.</summary>
    public void Do(Action<Work> deed)
    {
        lock (gate) Do(deed, null, problem => Log($"Something has failed and is taken back. {problem}"));
        // It may have planned something for sooner than the thread wakes.
        bell.Set();
    }

    /// <summary>Does what a developer says in words; "help" lists the orders.</summary>
    /// <returns>What there is to read.</returns>
    /// <exception cref="FormatException">The order can't be understood; nothing has happened.</exception>
    public string Order(string words)
    {
        if (words.Trim() == "help") return OrderBook.Help;
        Exception? misunderstood = null;
        Do(work =>
        {
            try
            {
                OrderBook.Run(work, words);
            }
            catch (Exception problem) when (problem is FormatException or OverflowException or ArgumentException or Refused)
            {
                misunderstood = problem;
                throw new Refused();
            }
        });
        return misunderstood == null ? "Done." : throw new FormatException(misunderstood.Message, misunderstood);
    }

    /// <summary>Ends when what was begun is done. Whoever is connected loses the line.</summary>
    public void Dispose()
    {
        listener?.Close();
        lock (gate) isEnded = true;
        bell.Set();
        thread?.Join();
        foreach (Client client in Clients.All) client.Connection.Disconnect();
        file.Dispose();
    }

    /// <summary>The game finds pictures where it has found this server.</summary>
    internal void Enter(Socket socket) =>
        Enter(((IPEndPoint)socket.RemoteEndPoint!).Address, codec.LeadingFrom(Settings.Pictures, Website.PicturesAt(socket)), connection => connection.Accept(socket), () => bell.Set());

    void Serve()
    {
        while (!isEnded)
        {
            try
            {
                bell.WaitOne(CatchUp());
            }
            catch (Exception problem)
            {
                // Whatever it was, it must not end the game for all others.
                Log(problem.ToString());
            }
        }
    }

    void Enter(IPAddress address, FrameCodec codec, Action<MessageConnection> accept, Action ring)
    {
        Client client = null!;
        MessageConnection connection = new(codec, static _ => true)
        {
            // Anybody may call and never read.
            MostUnread = 64 * FrameCodec.LargestFrame,
            MostWaiting = 8,
            Wake = () =>
            {
                if (client.Calls()) callers.Enqueue(client);
                ring();
            },
        };
        client = new(this, connection, address);
        connection.Received += message => Hear(client, message);
        connection.Disconnected += () => Lose(client);
        Clients.Enter(client);
        accept(connection);
    }

    void Hear(Client client, Message message)
    {
        client.SilentRounds = 0;
        if (Handlers.Find(message.Id) is { } handler && message.IsIntact && client.May(handler))
            Do(work => handler.Run(work, message), client, problem => Complain(message, $"has failed and is taken back. {problem}"), message.Id);
        else if (!Unanswered.Holds(message)) Complain(message, "was not expected.");
    }

    void Lose(Client client)
    {
        long player = client.Account;
        Clients.Leave(client);
        // Who has come back over another line isn't gone.
        if (player != 0 && Clients.Of(player) == null) Do(work => Leaving.Tell(work.PlayerOf(player)));
    }

    void Complain(Message message, string why) => Complain($"{message.GetType().Name} {why}");

    /// <summary>Each only once: whoever floods us must not flood the disk.</summary>
    internal void Complain(string line)
    {
        if (complaints.Add(line)) Log(line);
    }

    void LookAround()
    {
        Clients.LookAround();
        file.LookAfter();
        Plans.Add(round, LookAround);
    }

    /// <summary>A server may run for months.</summary>
    void KeepCopy()
    {
        file.KeepCopy();
        Plans.Add(betweenCopies, KeepCopy);
    }

    void Do(Action<Work> deed, Client? client, Action<Exception> complain, PROTOCOL asked = default, bool isSecondTry = false)
    {
        Work work = new(this, client, asked);
        List<Kept> changed = [];
        try
        {
            deed(work);
            changed = Memory.Save();
            if (changed.Count > 0) Changed?.Invoke(asked);
        }
        catch (Refused refused)
        {
            Memory.Forget();
            work = new(this, client, asked);
            work.Answer(refused.Answer);
        }
        catch (Exception problem)
        {
            Memory.Forget();
            if (!isSecondTry && file.Mend(problem))
            {
                Do(deed, client, complain, asked, isSecondTry: true);
                return;
            }

            complain(problem);
            work = new(this, client, asked);
            work.Answer(asked switch
            {
                // Whoever signs in waits for these alone.
                PROTOCOL.RQ_UID_LOGIN => new rs_login { result = Login.Failed },
                PROTOCOL.RQ_REGIST_ACCOUNT => new rs_regist_account(),
                _ => new rs_error { cmd = (int)Refusal.ServerFailed },
            });
        }

        work.Finish(changed);
    }
}
