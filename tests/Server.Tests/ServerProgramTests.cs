using Felthaven.Server.Web;

namespace Felthaven.Server.Tests;

public sealed class ServerProgramTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    readonly string folder = Directory.CreateTempSubdirectory("felthaven-server-").FullName;

    /// <summary>The second one would put aside the copy that the first one has just restored, and all accounts would be gone.</summary>
    [Fact]
    public void Only_one_of_two_servers_replaces_a_damaged_database()
    {
        string database = Path.Combine(folder, "accounts.db");
        File.WriteAllText(database, "damaged");
        using (new FileStream(Path.Combine(folder, "lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
            Assert.Equal((int)ServerEnd.Failed, Serve());
        Assert.Equal("damaged", File.ReadAllText(database));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    int Serve() => ServerProgram.Run(
        null, 0, folder, Path.Combine(AppContext.BaseDirectory, "resources"), new Website([], static _ => null), patience);
}
