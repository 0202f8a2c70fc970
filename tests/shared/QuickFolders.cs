using System.Runtime.CompilerServices;

namespace Felthaven.Tests;

/// <summary>
/// Puts the temporary files of tests into memory where the system has a folder for that, so that no test waits for the disk.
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
