using Felthaven.Server.Connections;

namespace Felthaven.ServerBench;

/// <summary>
/// A real server in a process of its own, which is then measured or attacked. It prints its port, and takes commands until its input ends.
/// </summary>
static class Host
{
    public const string Command = "host";

    /// <summary>Asks for the nanoseconds for which the processor has worked on requests and commands.</summary>
    public const string Processor = "processor?";

    /// <summary>Asks for the bytes that all objects take after a collection.</summary>
    public const string Objects = "objects?";

    public static int Run(string folder)
    {
        GameData data = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Console.Error.WriteLine);
        using GameServer server = new(
            data, ConnectionSettings.Load(), Path.Combine(folder, "accounts.db"),
            TimeProvider.System, new Random(), Console.Error.WriteLine)
        {
            Key = ServerKey.Open(folder),
        };
        Console.WriteLine(server.Listen(0));
        while (Console.ReadLine() is { } line)
        {
            switch (line)
            {
                case Processor: Console.WriteLine(ProcessorTimeOf("Game server") + ProcessorTimeOf("main")); break;
                case Objects: Console.WriteLine(GC.GetTotalMemory(forceFullCollection: true)); break;
                default: server.RunCommand(line); break;
            }
        }

        return 0;
    }

    /// <summary>
    /// Linux counts the nanoseconds of each thread. Commands are carried out on the main thread, which has the number of the process.
    /// </summary>
    static long ProcessorTimeOf(string thread)
    {
        string folder = thread == "main" ? $"/proc/self/task/{Environment.ProcessId}"
            : Directory.GetDirectories("/proc/self/task").First(one => File.ReadAllText(Path.Combine(one, "comm")).Trim() == thread);
        return long.Parse(File.ReadAllText(Path.Combine(folder, "schedstat")).Split(' ')[0]);
    }
}
