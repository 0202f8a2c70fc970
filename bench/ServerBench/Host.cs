namespace Felthaven.ServerBench;

/// <summary>A real server in a process of its own, which is then measured or attacked. It prints its port.</summary>
static class Host
{
    public const string Command = "host";

    public static int Run(string folder)
    {
        GameData data = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Console.Error.WriteLine);
        using GameServer server = new(
            data, ConnectionSettings.Load(), Path.Combine(folder, "accounts.db"), TimeProvider.System, new Random(), Console.Error.WriteLine);
        Console.WriteLine(server.Listen(0));
        // Waits until the process that started this one closes the input.
        Console.ReadLine();
        return 0;
    }
}
