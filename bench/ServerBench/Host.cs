namespace Felthaven.ServerBench;

/// <summary>A real server for a bench to talk to. It tells its port.</summary>
static class Host
{
    public const string Command = "host";

    public static int Run(string folder)
    {
        GameData data = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Console.Error.WriteLine);
        using GameServer server = new(
            data, ConnectionSettings.Load(), Path.Combine(folder, "accounts.db"), TimeProvider.System, new Random(), Console.Error.WriteLine);
        Console.WriteLine(server.Listen(0));
        // Until whoever has started us hangs up.
        Console.ReadLine();
        return 0;
    }
}
