namespace Felthaven.ServerBench;

/// <summary>A server in this process, with an empty folder of its own and a clock that is moved by hand.</summary>
sealed class House : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("felthaven-house-");

    /// <param name="ahead">How long after the clock's first morning the server starts.</param>
    public House(TimeSpan ahead = default)
    {
        Clock.Move(ahead);
        Server = Start();
    }

    public GameData Data { get; } = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Console.Error.WriteLine);

    public ManualClock Clock { get; } = new();

    public GameServer Server { get; private set; }

    public DateTime Now => Clock.GetUtcNow().DateTime;

    /// <summary>Moves the clock, and lets the server do everything that is due by then.</summary>
    public void Pass(TimeSpan time)
    {
        Clock.Move(time);
        Server.CatchUp();
    }

    /// <summary>Ends the server; <see cref="Open"/> starts the next one with the same accounts.</summary>
    public void Close() => Server.Dispose();

    public void Open() => Server = Start();

    /// <summary>Plays a match against a computer player, which the guest wins or loses as asked.</summary>
    public async Task Play(Guest guest, int room, bool wins)
    {
        await guest.Ask<rs_pvp_register>(new rq_pvp_register { battleStage = room });
        Pass(TimeSpan.FromSeconds(3));
        await guest.Ask<rs_pvp_ready>(new rq_pvp_ready());
        await guest.Ask<rs_pvp_start>(new rq_pvp_start());
        Pass(TimeSpan.FromSeconds(20));
        Server.RunCommand($"{(wins ? "wins" : "loses")} {guest.Serial}");
    }

    public void Dispose()
    {
        Server.Dispose();
        folder.Delete(recursive: true);
    }

    GameServer Start() =>
        new(Data, ConnectionSettings.Load(), Path.Combine(folder.FullName, "accounts.db"), Clock, new Random(1), Console.Error.WriteLine);
}
