using System.Runtime.CompilerServices;

namespace Felthaven.Tests;

/// <summary>
/// Most tests write and delete files of their own. Where the system has a folder in memory, they lie there: no test waits for
/// the disk.
/// </summary>
static class QuickFolders
{
    const string InMemory = "/dev/shm";

    [ModuleInitializer]
    internal static void Use()
    {
        if (Directory.Exists(InMemory)) Environment.SetEnvironmentVariable("TMPDIR", InMemory);
    }
}
