using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>This program once more, as another process.</summary>
sealed class Child : IDisposable
{
    readonly Process process;
    readonly DirectoryInfo? own;

    /// <param name="command">What it does.</param>
    /// <param name="folder">Where it keeps its accounts; without one they go with it.</param>
    public Child(string command, string? folder = null)
    {
        own = folder == null ? Directory.CreateTempSubdirectory("felthaven-bench-") : null;
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Child).Assembly.Location, command, folder ?? own!.FullName])
        {
            RedirectStandardOutput = true,
            RedirectStandardInput = true,
        })!;
    }

    public StreamReader Lines => process.StandardOutput;

    public long Memory
    {
        get
        {
            process.Refresh();
            return process.WorkingSet64;
        }
    }

    /// <summary>No time for last words.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
        own?.Delete(recursive: true);
    }
}
