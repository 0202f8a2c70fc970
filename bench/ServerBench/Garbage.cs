namespace Felthaven.ServerBench;

/// <summary>
/// Milliseconds that garbage collections have taken so far. Each one stops the server until the slowest of the collector's threads has
/// finished. On a busy machine these wait for processors, and the server stands still many times longer than the work takes.
/// </summary>
/// <param name="Stopped">How long the server has stood still.</param>
/// <param name="Worked">How long the collector's threads have worked, all together.</param>
/// <param name="Waited">How long they have waited for processors. Only known on Linux.</param>
readonly record struct Garbage(double Stopped, double Worked, double Waited)
{
    static readonly string[] threads = OperatingSystem.IsLinux()
        ? [.. Directory.GetDirectories("/proc/self/task")
            .Where(static thread => File.ReadAllText($"{thread}/comm").Trim() == ".NET Server GC")]
        : [];

    static Garbage last;

    public static Garbage Now
    {
        get
        {
            double stopped = GC.GetTotalPauseDuration().TotalMilliseconds;
            // Reading the threads' times makes garbage, too, so they are only read after a collection.
            if (stopped == last.Stopped) return last;
            (double Worked, double Waited)[] times = [.. threads.Select(static thread => OwnTime.Read($"{thread}/schedstat"))];
            return last = new(stopped, times.Sum(static time => time.Worked), times.Sum(static time => time.Waited));
        }
    }

    /// <summary>Names what has taken most of the time since this moment.</summary>
    /// <param name="time">Milliseconds since then.</param>
    /// <param name="otherwise">What it was if not a garbage collection.</param>
    public string Blame(double time, string otherwise)
    {
        Garbage now = Now;
        if (now.Stopped - Stopped < time / 2) return otherwise;
        return now.Waited - Waited > now.Worked - Worked ? "garbage collection, held up by other programs" : "garbage collection";
    }
}
