using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>
/// Milliseconds that the current thread has worked, or waited for anything but a processor. So other programs on the machine don't change
/// what is measured. Outside of Linux their share counts, too.
/// </summary>
static class OwnTime
{
    const string Schedule = "/proc/thread-self/schedstat";
    const double Nanoseconds = 1e6;

    static readonly bool isKnown = File.Exists(Schedule);

    public static double Now
    {
        get
        {
            while (true)
            {
                double waited = Waited, now = Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
                // Otherwise the thread had to wait between the two readings.
                if (Waited == waited) return now - waited;
            }
        }
    }

    static double Waited => isKnown ? Read(Schedule).Waited : 0;

    /// <summary>Reads for how many milliseconds a thread has worked, and waited for a processor.</summary>
    public static (double Worked, double Waited) Read(string schedule)
    {
        string[] times = File.ReadAllText(schedule).Split(' ');
        return (double.Parse(times[0], null) / Nanoseconds, double.Parse(times[1], null) / Nanoseconds);
    }
}
