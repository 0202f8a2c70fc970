using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>Runs this program once more, as another process.</summary>
sealed class Child : IDisposable
{
    readonly Process process;
    readonly DirectoryInfo? own;

    /// <param name="folder">The folder for its accounts; null for a temporary one, which is deleted with the child.</param>
    public Child(string command, string? folder = null)
    {
        own = folder == null ? Directory.CreateTempSubdirectory("felthaven-bench-") : null;
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Child).Assembly.Location, command, folder ?? own!.FullName])
        {
            RedirectStandardOutput = true,
            RedirectStandardInput = true,
            // As in the game's own server: slower at first, faster in the long run.
            Environment = { ["DOTNET_TieredPGO"] = command == Host.Command ? "1" : "0" },
        })!;
    }

    public StreamReader Lines => process.StandardOutput;

    /// <summary>Sends a line to the child. May be called on any thread.</summary>
    public void Send(string line)
    {
        lock (process) process.StandardInput.WriteLine(line);
    }

    /// <summary>Sends a line to the child, and returns the number with which it answers.</summary>
    public long Ask(string line)
    {
        Send(line);
        return long.Parse(Lines.ReadLine()!);
    }

    public long Memory
    {
        get
        {
            process.Refresh();
            return process.WorkingSet64;
        }
    }

    /// <summary>For how long all its threads together have used a processor.</summary>
    public TimeSpan Work
    {
        get
        {
            process.Refresh();
            return process.TotalProcessorTime;
        }
    }

    /// <summary>Ends the process at once, without letting it finish anything.</summary>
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
