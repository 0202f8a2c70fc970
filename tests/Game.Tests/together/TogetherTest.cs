using Felthaven.Server;
using Felthaven.Server.Connections;
using Felthaven.ServerBench;

namespace Felthaven.Game.Tests.Together;

/// <summary>
/// A server and several games in one process, side by side: their frames alternate, and the server's clock goes with them.
/// <code>
/// Client anna = Enter("Anna"), ben = Enter("Ben");
/// Until("both are in the lobby", () => anna.Ask(Seat.Scene) == "LobbyScene2" &amp;&amp; ben.Ask(Seat.Scene) == "LobbyScene2");
/// </code>
/// </summary>
public abstract class TogetherTest : IDisposable
{
    const double FrameLength = 0.02;

    static readonly byte[] patch = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "patch", "gamedata.zip"));
    static readonly GameData data = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Assert.Fail);

    readonly ManualClock clock = new();
    readonly List<(Client Client, Wire Wire)> players = [];
    readonly bool hasEvents;

    /// <summary>
    /// Milliseconds from a request to its answer: from 100 to 300, drawn for each test. A test that has failed names its own, with which
    /// <c>LATENCY=140 ./test NAME</c> repeats it.
    /// </summary>
    readonly int latency = int.TryParse(Environment.GetEnvironmentVariable("LATENCY"), out int given)
        ? given
        : 20 * Random.Shared.Next(5, 16);

    readonly Random jitter;

    /// <param name="hasEvents">Whether the server announces its weekly events. Their pages would cover what most tests press.</param>
    protected TogetherTest(bool hasEvents = false)
    {
        this.hasEvents = hasEvents;
        jitter = new(latency);
        TestContext.Current.TestOutputHelper?.WriteLine($"LATENCY={latency}");
        Server = StartServer();
    }

    protected GameServer Server { get; private set; }

    /// <summary>Where the server keeps its accounts.</summary>
    protected string Folder { get; } = Directory.CreateTempSubdirectory("felthaven-together-").FullName;

    /// <summary>What the server logged.</summary>
    protected List<string> ServerLog { get; } = [];

    /// <summary>A new player starts the game.</summary>
    protected Client Enter(string name)
    {
        Wire wire = new(() => Server, latency / 1000.0, jitter);
        Client client = Client.Start(name, wire.Join, wire.Fetch);
        players.Add((client, wire));
        return client;
    }

    /// <summary>Starts the game for a new player, with the real tables, and leads it to the lobby.</summary>
    protected Client EnterLobby(string name)
    {
        Client client = Enter(name);
        ReachLobby(client);
        return client;
    }

    /// <summary>Makes everybody rich enough for all rooms, and so experienced that no new level interrupts them.</summary>
    /// <param name="commands">Further commands to the server.</param>
    protected void OpenAllRooms(params ReadOnlySpan<string> commands)
    {
        Server.RunCommand("level all 100");
        Server.RunCommand("money all gold 1000000");
        foreach (string command in commands) Server.RunCommand(command);
        Run(1);
    }

    /// <summary>Brings Anna to her table in a race against bots.</summary>
    /// <param name="room">The number of the room that holds the race.</param>
    /// <param name="race">The number of the race itself.</param>
    /// <param name="commands">Further commands to the server.</param>
    protected Client EnterRace(int room, int race, params string[] commands)
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms([$"race {room} {race} 2", .. commands]);
        anna.Do(Seat.EnterRoom, race);
        Until("the table is there", () => anna.Ask(Seat.CanStrike), seconds: 60);
        return anna;
    }

    /// <summary>Leads a game from its first scene to the lobby.</summary>
    protected void ReachLobby(Client client)
    {
        Until("the game is set up", () => client.Ask(Seat.Scene) == "SplashScene");
        client.Do(Seat.LoadTables);
        Until("the lobby is open", () =>
            client.Ask(Seat.Scene) == "LobbyScene2" && client.Ask(static () => UIControllerManager.Instant is { isReady: true }));
        Run(1);
    }

    /// <summary>Presses the back key until no menu is open.</summary>
    protected void GoHome(Client client)
    {
        for (int tries = 0; tries < 25 && !client.Ask(Seat.IsHome); tries++)
        {
            client.Do(Seat.GoBack);
            Run(1.2);
        }
    }

    protected Wire WireOf(Client client) => players.Find(player => player.Client == client).Wire;

    protected void Run(double seconds)
    {
        for (int frames = (int)Math.Round(seconds / FrameLength); frames > 0; frames--) RunFrame();
    }

    protected void Until(string what, Func<bool> isSo, double seconds = 10)
    {
        for (double waited = 0; waited <= seconds; waited += FrameLength)
        {
            if (isSo()) return;
            RunFrame();
        }

        Assert.Fail($"After {seconds} s it isn't so that {what}.");
    }

    /// <summary>Waits until all assertions of a check hold. If they don't in time, the test fails with the last difference.</summary>
    protected void Soon(Action check, double seconds = 3)
    {
        for (double waited = 0; waited < seconds; waited += FrameLength)
        {
            try
            {
                check();
                return;
            }
            catch (Xunit.Sdk.XunitException)
            {
                RunFrame();
            }
        }

        check();
    }

    /// <summary>Lets a request and its answer arrive. Only needed where nothing can be seen of them.</summary>
    protected void RoundTrip() => Run((1.25 * latency / 1000) + (3 * FrameLength));

    /// <summary>Lets time pass for the server alone, as if all games were minimised.</summary>
    protected void Wait(double minutes)
    {
        for (double seconds = 60 * minutes; seconds > 0; seconds--) Wait(TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// Lets hours pass while nobody plays. The server is run only once for each minute: second by second, a day would take longer than most
    /// tests.
    /// </summary>
    protected void Sleep(double hours)
    {
        for (double minutes = 60 * hours; minutes > 0; minutes--) Wait(TimeSpan.FromMinutes(1));
    }

    void Wait(TimeSpan time)
    {
        clock.Move(time);
        foreach ((_, Wire wire) in players) wire.Pass(time.TotalSeconds);
        Server.CatchUp();
    }

    /// <summary>The server's process ends.</summary>
    protected void StopServer()
    {
        Server.Dispose();
        foreach ((_, Wire wire) in players) wire.IsRefused = true;
    }

    /// <param name="withFiles">False deletes the server's files first.</param>
    protected void StartServerAgain(bool withFiles = true)
    {
        StopServer();
        if (!withFiles) Directory.Delete(Folder, recursive: true);
        Server = StartServer();
        foreach ((_, Wire wire) in players) wire.IsRefused = false;
    }

    public virtual void Dispose()
    {
        foreach ((Client client, _) in players) client.Dispose();
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    void RunFrame()
    {
        clock.Move(TimeSpan.FromSeconds(FrameLength));
        foreach ((Client client, Wire wire) in players)
        {
            Server.CatchUp();
            wire.Pass(FrameLength);
            client.RunFrame(FrameLength);
        }
    }

    GameServer StartServer()
    {
        GameServer server = new(data, ConnectionSettings.Load(), Path.Combine(Folder, "accounts.db"), clock, new Random(1), ServerLog.Add)
        {
            Website = new(patch, static _ => null),
            Key = ServerKey.Open(Folder),
        };
        // Lets new players skip the tutorials, which only their own tests need.
        server.RunCommand("experienced");
        // Login gifts and events would cover what tests press.
        server.RunCommand("logingifts off");
        if (!hasEvents) server.RunCommand("noevents");
        return server;
    }
}
