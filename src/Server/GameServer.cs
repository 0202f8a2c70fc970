using System.Net;
using System.Net.Sockets;
using Felthaven.Server.Connections;
using Felthaven.Server.Shots;
using Felthaven.Server.Web;

namespace Felthaven.Server;

/// <summary>
/// The game server. It has no state outside of this object, so that a process can hold many. Requests are handled one at a time, on the
/// server's own thread or on that of a client in this process.
/// </summary>
public sealed class GameServer : IDisposable
{
    static readonly TimeSpan tickInterval = TimeSpan.FromSeconds(1), copyInterval = TimeSpan.FromDays(1);

    readonly Lock gate = new();
    readonly FairQueue<Client> pendingClients = new();
    readonly AutoResetEvent wakeUp = new(false);
    readonly DatabaseMaintenance maintenance;
    readonly List<Listener> listeners = [];
    readonly DateTime startTime;
    readonly long startTimestamp;

    Thread? thread;
    volatile bool isEnded;

    /// <param name="data">Tables, parameters and texts.</param>
    /// <param name="settings">What client and server must agree on.</param>
    /// <param name="database">The file in which everything is stored; made when there is none.</param>
    /// <param name="clock">All time comes from it.</param>
    /// <param name="random">All chance comes from it, except for the secrets of accounts and connections, and the number of the accounts
    /// file.</param>
    /// <param name="log">Receives messages for developers; called on any thread.</param>
    /// <exception cref="IOException">The database can't be used, or another server has it.</exception>
    public GameServer(GameData data, ConnectionSettings settings, string database, TimeProvider clock, Random random, Action<string> log)
    {
        (Data, Settings, Clock, Random, Log) = (data, settings, clock, random, log);
        (startTime, startTimestamp) = (clock.GetUtcNow().UtcDateTime, clock.GetTimestamp());
        SafeDatabase file = new(Path.GetFullPath(database), log);
        Folder = Path.GetDirectoryName(Path.GetFullPath(database))!;
        Journal journal = new();
        maintenance = new(file, journal, log) { Replaced = Reload };
        Requests = new(this, maintenance);
        Entities = new(new EntityFile(file, journal));
        Codec = new(settings.Scramble);
        Scheduler = new(clock);
        Clients = new(this);
        AccountLimit = new(this);
        Scheduler.Add(TimeSpan.Zero, () => Do(static context => context.Server.Entities.Scores.ReadAll()));
        Scheduler.Add(TimeSpan.Zero, () => Do(ShotRound.LeaveOutUnreadable));
        Scheduler.Add(tickInterval, Tick);
        Scheduler.Add(copyInterval, CopyDatabase);
    }

    /// <summary>What browsers find at the server's address.</summary>
    public Website? Website { get; init; }

    /// <summary>The key by which clients know the server; null if only this machine can connect.</summary>
    public ServerKey? Key { get; init; }

    /// <summary>
    /// Whether a connection comes from this machine, where nobody listens. All others have to be encrypted.
    /// </summary>
    public Func<Socket, bool> IsThisMachine { get; init; } = static socket =>
        socket is { RemoteEndPoint: IPEndPoint other, LocalEndPoint: IPEndPoint own }
        && (IPAddress.IsLoopback(other.Address) || other.Address.Equals(own.Address));

    /// <summary>
    /// Requests that one connection may make in a second; more have to wait. Much of what a player sends is passed on to others, whose
    /// clients a flood would keep busy.
    /// </summary>
    public int MostRequests { get; init; } = int.MaxValue;

    /// <summary>How long the server waits for clients when nobody is connected; null for ever.</summary>
    public TimeSpan? IdleTimeout { get; init; }

    /// <summary>How long nobody has been connected.</summary>
    public TimeSpan IdleTime => Clients.IdleTime;

    /// <summary>
    /// Called after each request that has changed any data, with its id; the default id stands for the server's own work.
    /// </summary>
    public Action<PROTOCOL>? Changed { get; set; }

    /// <summary>Where the accounts lie.</summary>
    internal string Folder { get; }

    internal GameData Data { get; }

    internal ConnectionSettings Settings { get; }

    /// <summary>Turns messages into frames and back.</summary>
    internal FrameCodec Codec { get; }

    internal TimeProvider Clock { get; }

    internal Random Random { get; }

    internal Action<string> Log { get; }

    internal EntityStore Entities { get; }

    internal RequestRunner Requests { get; }

    internal Scheduler Scheduler { get; }

    internal Clients Clients { get; }

    internal AccountLimit AccountLimit { get; }

    internal Faults Faults { get; } = new();

    /// <summary>Set by a command: new connections fail, as if there were no server.</summary>
    internal bool IsRefusing
    {
        get;
        set
        {
            field = value;
            foreach (Listener listener in listeners)
            {
                if (value) listener.Close();
                else listener.Open();
            }
        }
    }

    /// <summary>Whether other machines can connect.</summary>
    internal bool IsOpenToOthers => listeners.Exists(static listener => listener.IsOpenToOthers);

    /// <summary>
    /// For measuring how long something lasts: begins at the current UTC time and never jumps, as the machine's clock may.
    /// </summary>
    internal DateTime MonotonicNow => startTime + Clock.GetElapsedTime(startTimestamp);

    /// <summary>Different each time a server starts.</summary>
    internal Guid InstanceId { get; } = Guid.NewGuid();

    /// <summary>How far commands have moved the server's time ahead of the machine's clock.</summary>
    internal TimeSpan ClockOffset { get; set; }

    internal DateTime Now => Clock.GetLocalNow().DateTime + ClockOffset;

    /// <summary>Starts to accept clients and browsers.</summary>
    /// <param name="port">0 takes any free one.</param>
    /// <param name="address">At which other machines reach this one; null if only this machine may connect.</param>
    /// <returns>The port.</returns>
    /// <exception cref="SocketException">The port is taken, or this machine doesn't have the address.</exception>
    public int Listen(int port, IPAddress? address = null)
    {
        address ??= IPAddress.Loopback;
        listeners.Add(new(this, address, port));
        port = listeners[0].Port;
        if (!address.Equals(IPAddress.Loopback) && !address.Equals(IPAddress.Any)) ListenOnLoopback(port);
        thread = new(Serve) { IsBackground = true, Name = "Game server" };
        thread.Start();
        return port;
    }

    /// <summary>
    /// Connects a client of this process: takes the function for the server's bytes and returns the one for the client's, or null if the
    /// server refuses. An empty array ends the connection.
    /// </summary>
    public Action<byte[]>? ConnectInProcess(Action<byte[]> game)
    {
        if (IsRefusing) return null;
        Action<byte[]>? receive = null;
        AddClient(IPAddress.Loopback, Codec, connection => receive = connection.Accept(game), () =>
        {
            CatchUp();
            wakeUp.Set();
        });
        return receive;
    }

    /// <summary>Does all that is due and returns the time until the next scheduled action.</summary>
    public TimeSpan CatchUp()
    {
        // A client in this process answers on this thread, while the server is still at work. The outer call's loop picks that answer up.
        if (gate.IsHeldByCurrentThread) return TimeSpan.Zero;
        while (true)
        {
            // Locked anew in each round, so that a command or the server's end needn't wait for all requests.
            lock (gate)
            {
                if (isEnded) return TimeSpan.Zero;
                // One scheduled action and one client's request in each round, so that a flood of either doesn't hold up the rest.
                bool isDue = Scheduler.TryTakeDue(out Action action);
                if (isDue) action();
                if (pendingClients.TryDequeue(out Client? client)) client.HandleNextRequest();
                else if (!isDue) return Scheduler.TimeUntilNext;
            }
        }
    }

    /// <summary>Does something wholly or not at all, like a player's request.</summary>
    /// <returns>False if an unexpected problem has undone it; the log then says why.</returns>
    public bool Do(Action<RequestContext> action)
    {
        bool isDone;
        lock (gate) isDone = Requests.Do(action);
        // The action may have scheduled something for earlier than the thread would wake.
        wakeUp.Set();
        return isDone;
    }

    /// <summary>Runs a command that a developer has typed; "help" lists the commands.</summary>
    /// <returns>The answer for the developer.</returns>
    /// <exception cref="FormatException">The command can't be understood; nothing has happened.</exception>
    public string RunCommand(string words)
    {
        if (words.Trim() == "help") return CommandRunner.Help;
        Exception? misunderstood = null;
        bool isDone = Do(context =>
        {
            try
            {
                CommandRunner.Run(context, words);
            }
            catch (Exception problem) when (problem is FormatException or OverflowException or ArgumentException or RefusedException)
            {
                misunderstood = problem;
                throw new RefusedException();
            }
        });
        if (misunderstood != null) throw new FormatException(misunderstood.Message, misunderstood);
        return isDone ? "Done." : "This has failed, and nothing has changed. The log says why.";
    }

    /// <summary>Whether nobody needs this server any more. Once that is so, no client is told to connect.</summary>
    public bool TryEnd() => Clients.TryEnd();

    /// <summary>Waits for the current request, then closes all connections.</summary>
    public void Dispose()
    {
        if (isEnded) return;
        listeners.ForEach(static listener => listener.Close());
        lock (gate) isEnded = true;
        wakeUp.Set();
        thread?.Join();
        foreach (Client client in Clients.All) client.Connection.Disconnect();
        // The console still takes commands.
        lock (gate) maintenance.Dispose();
    }

    /// <summary>The game on this machine looks for the server with its accounts at the loopback address only.</summary>
    void ListenOnLoopback(int port)
    {
        try
        {
            listeners.Add(new(this, IPAddress.Loopback, port));
        }
        catch (SocketException)
        {
            // Another program has the port: this machine's game has to name the server's address, as all others do.
        }
    }

    /// <summary>Links to pictures lead to the address at which the client has reached this server.</summary>
    internal void AddClient(Socket socket, Stream stream)
    {
        // The system would keep megabytes for each client that doesn't read.
        socket.SendBufferSize = 64 << 10;
        AddClient(
            HomeAddress.Of(socket), Codec.LeadingFrom(Settings.Pictures, Website.PicturesAt(socket, stream)),
            connection => connection.Accept(socket, stream), () => wakeUp.Set());
    }

    void Serve()
    {
        while (!isEnded)
        {
            try
            {
                // Waits count whole milliseconds. Rounded down, the last one before each scheduled action would be spent in a loop.
                wakeUp.WaitOne((int)Math.Ceiling(CatchUp().TotalMilliseconds));
            }
            catch (Exception problem)
            {
                // No fault may end the server, on which others still play.
                Log(problem.ToString());
            }
        }
    }

    void AddClient(IPAddress address, FrameCodec codec, Action<MessageConnection> accept, Action wake)
    {
        Client client = null!;
        MessageConnection connection = new(codec, static _ => true)
        {
            IsBusy = true,
            // Without limits, anybody could fill the memory by connecting and never reading. This one is for what comes unasked, such as
            // chat, and for the longest answer: a month of mail takes up to 500 KB.
            MostUnread = 40 * FrameCodec.LargestFrame,
            MostWaiting = 8,
            Wake = () =>
            {
                if (client.TryMarkPending()) pendingClients.Enqueue(client, address);
                wake();
            },
        };
        client = new(this, connection, address);
        connection.Received += message => Requests.Handle(client, message);
        connection.Disconnected += () => RemoveClient(client);
        Clients.Add(client);
        accept(connection);
    }

    void RemoveClient(Client client)
    {
        long player = client.Account;
        Clients.Remove(client);
        // A player who has signed in again over another connection isn't gone.
        if (player == 0) return;
        Requests.DoWithRetries(context =>
        {
            if (Clients.Find(player) == null) DisconnectHandlers.Run(context.PlayerOf(player));
        });
    }

    void Tick()
    {
        Scheduler.Add(tickInterval, Tick);
        Clients.Tick();
        maintenance.Tick();
    }

    /// <summary>Copies the database once a day, since a server may run for months.</summary>
    void CopyDatabase()
    {
        maintenance.RequestCopy();
        Scheduler.Add(copyInterval, CopyDatabase);
    }

    /// <summary>Reads everything anew. What was read last may come from an older file that somebody has copied over the accounts.</summary>
    /// <param name="isOlder">Lets all players sign in anew, because their accounts aren't what they were.</param>
    void Reload(bool isOlder)
    {
        Entities.Clear();
        if (!isOlder) return;
        Scheduler.Add(TimeSpan.Zero, () =>
        {
            foreach (Client client in Clients.All.ToArray()) client.Connection.Disconnect();
        });
    }
}
