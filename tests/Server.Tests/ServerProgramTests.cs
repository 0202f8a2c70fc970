/*
 * Runs the whole server program on a temporary folder and checks how it treats the port file, the
 * lock, a damaged database and a damaged key. Serve blocks until the server ends, which it does by
 * itself after three seconds without players. A test that needs a running server therefore starts
 * it on another thread.
 */
using System.Net.Sockets;
using Felthaven.Server.Web;

namespace Felthaven.Server.Tests;

/// <summary>All windows with the same accounts find one server.</summary>
public sealed class ServerProgramTests : IDisposable
{
    static readonly TimeSpan idleTimeout = TimeSpan.FromSeconds(3), longest = TimeSpan.FromMinutes(1);

    readonly string folder = Directory.CreateTempSubdirectory("felthaven-server-").FullName;

    string PortFile => Path.Combine(folder, "port");

    [Fact]
    public async Task Its_port_stays_known_whatever_happens_to_the_file()
    {
        // A stale number from an earlier run. Anything above 1 must come from the new server.
        File.WriteAllText(PortFile, "1");
        Task<int> server = Task.Run(Serve);
        Until(() => ServerProgram.ReadPort(folder) > 1);
        int port = ServerProgram.ReadPort(folder);
        using TcpClient player = new("127.0.0.1", port);
        // The open connection keeps the server from ending as idle while the file is spoiled.
        player.GetStream().WriteByte(9);
        foreach (Action spoil in new Action[] { () => File.Delete(PortFile), () => File.WriteAllText(PortFile, "1") })
        {
            spoil();
            Until(() => ServerProgram.ReadPort(folder) == port);
        }

        // The first server still holds the folder, so a second one gives up at once.
        Assert.Equal((int)ServerEnd.Failed, Serve());
        player.Close();
        Assert.Equal((int)ServerEnd.Fine, await server);
    }

    /// <summary>The second one would put aside the copy that the first one has just restored, and all accounts would be gone.</summary>
    [Fact]
    public void Only_one_of_two_servers_replaces_a_damaged_database()
    {
        string database = Path.Combine(folder, "accounts.db");
        File.WriteAllText(database, "damaged");
        // Holds the lock file as a running server would.
        using (new FileStream(Path.Combine(folder, "lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
            Assert.Equal((int)ServerEnd.Failed, Serve());
        Assert.Equal("damaged", File.ReadAllText(database));
    }

    /// <summary>Only players on other machines need the key.</summary>
    [Fact]
    public void A_damaged_key_does_not_keep_players_from_their_own_game()
    {
        File.WriteAllText(Path.Combine(folder, "server.key"), "damaged");
        // Fine means that the server started despite the key and ended only for lack of players.
        Assert.Equal((int)ServerEnd.Fine, Serve());
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    int Serve() => ServerProgram.Run(
        null, 0, folder, Path.Combine(AppContext.BaseDirectory, "resources"), new Website([], static _ => null), idleTimeout);

    static void Until(Func<bool> isSo) => Assert.True(SpinWait.SpinUntil(isSo, longest));
}
