using Felthaven.Server.Connections;
using Felthaven.Server.Web;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Tests;

/// <summary>A server with the game's own tables, an empty database and a clock that the test moves.</summary>
public abstract class ServerTest : IDisposable
{
    protected static GameData Data { get; } = LoadTables();

    readonly string folder = Directory.CreateTempSubdirectory("felthaven-server-").FullName;
    readonly ManualClock clock = new();

    protected ServerTest() => Server = Start();

    protected virtual Website? Website => null;

    /// <summary>The most requests a second from one connection. Tests send in a moment what a player sends in an hour.</summary>
    protected virtual int MostRequests => int.MaxValue;

    /// <summary>Whether all connections come from the server's own machine.</summary>
    protected virtual bool IsAlone => true;

    /// <summary>The server's tables. A test that changes rows needs a set of its own.</summary>
    protected virtual GameData Tables => Data;

    protected static ConnectionSettings Settings { get; } = ConnectionSettings.Load();

    protected GameServer Server { get; private set; }

    /// <summary>What the server logged. Tests clear what they provoke, since anything left at the end fails them.</summary>
    protected List<string> Log { get; } = [];

    /// <summary>Lets time pass, second by second.</summary>
    protected void PassSeconds(double seconds)
    {
        for (; seconds > 0; seconds--)
        {
            clock.Move(TimeSpan.FromSeconds(Math.Min(seconds, 1)));
            Server.CatchUp();
        }
    }

    /// <summary>Moves time on by this many hours in a single step; a negative number moves it back.</summary>
    protected void SkipHours(double hours)
    {
        clock.Move(TimeSpan.FromHours(hours));
        Server.CatchUp();
    }

    /// <summary>Sets the machine's date and time this far ahead of the right time, or behind it.</summary>
    protected void SetClock(TimeSpan wrong)
    {
        clock.Wrong = wrong;
        Server.CatchUp();
    }

    /// <summary>The file in which the server keeps everything.</summary>
    protected string Database => Path.Combine(folder, "server", "accounts.db");

    /// <summary>The server's process ends and starts again with the same file.</summary>
    /// <param name="meanwhile">Runs while no server has the file open.</param>
    protected void Restart(Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Server = Start();
    }

    /// <summary>Lists the rows of a table of the file. No server may have it open.</summary>
    protected List<(string Kind, long Number)> ListRows(string table = "kept")
    {
        using SqliteConnection file = new(new SqliteConnectionStringBuilder { DataSource = Database, Pooling = false }.ToString());
        file.Open();
        using SqliteCommand command = new($"SELECT kind, number FROM {table}", file);
        using SqliteDataReader reader = command.ExecuteReader();
        List<(string, long)> rows = [];
        while (reader.Read()) rows.Add((reader.GetString(0), reader.GetInt64(1)));
        return rows;
    }

    /// <summary>A connected client that has exchanged keys with the server.</summary>
    protected TestGame Connect()
    {
        TestGame game = new(Server, Settings);
        game.DoHandshake();
        return game;
    }

    /// <summary>A new player, signed in.</summary>
    protected TestGame SignIn(string name)
    {
        TestGame game = Connect();
        game.Register(name);
        game.SignIn();
        return game;
    }

    /// <summary>Signs the same player in over a new connection.</summary>
    protected TestGame SignInAgain(TestGame before)
    {
        before.Disconnect();
        TestGame game = Connect();
        game.SignInWith(before.Ids);
        return game;
    }

    /// <summary>Signs in the player who has played on this device.</summary>
    protected TestGame Recover(string device)
    {
        TestGame game = Connect();
        game.Register(device, again: true);
        game.SignIn();
        return game;
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(Log);
    }

    protected static GameData LoadTables() => GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Assert.Fail);

    GameServer Start() => new(Tables, Settings, Database, clock, new Random(1), Log.Add)
    {
        Website = Website,
        Key = ServerKey.Open(Path.GetDirectoryName(Database)!),
        IsThisMachine = _ => IsAlone,
        MostRequests = MostRequests,
        IdleTimeout = TimeSpan.FromSeconds(15),
    };
}
