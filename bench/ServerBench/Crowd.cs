/*
 * Measures a server in a child process under a mixed load, and returns a table with one row for
 * each number of players. Each row gets a fresh server: first the memory of bare connections is
 * measured, then the guests sign in and their visitors run in the background. Only the ten seconds
 * after the warm-up count for speed and processor time, taken as differences between readings at
 * their start and end.
 */
using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>
/// Connects players who do what players do: a third of them play 8-ball against each other, the others open menus in the lobby.
/// <see cref="Habits"/> says how often they do what.
/// </summary>
static class Crowd
{
    const int AtTables = 3, AtOnce = 100;

    static readonly TimeSpan measured = TimeSpan.FromSeconds(10), warmUp = TimeSpan.FromSeconds(20);

    public static async Task<List<string>> Measure(params int[] counts)
    {
        List<string> lines =
        [
            "players   all signed in   exchanges   answers: median   99 of 100   the game's thread: an exchange   busy   memory: a connection   a player   this bench",
        ];
        foreach (int count in counts) lines.Add(await Measure(count));
        return lines;
    }

    static async Task<string> Measure(int count)
    {
        using Child server = new(Host.Command);
        int port = int.Parse(server.Lines.ReadLine()!);
        // The order matters: the empty server is read only after the bare connections have been
        // closed, so that they don't count towards the players' memory.
        long idle = await MeasureConnection(server, port), empty = server.Ask(Host.Objects);
        Guest[] guests = [.. Enumerable.Range(0, count).Select(static _ => new Guest())];
        long start = Stopwatch.GetTimestamp();
        await Parallel.ForEachAsync(
            guests, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (guest, _) => await guest.SignIn(port));
        double arrival = Stopwatch.GetElapsedTime(start).TotalSeconds;

        using CancellationTokenSource end = new();
        Visitor[] visitors = [.. guests.Select((guest, number) => new Visitor(guest, number, server.Send))];
        // Nobody awaits these tasks; they go on side by side until the token is cancelled. Numbers
        // 0, 3, 6 and so on play.
        for (int number = 0; number < count; number++)
            _ = number % AtTables == 0 ? visitors[number].Play(end.Token) : visitors[number].LookAround(end.Token);
        await Task.Delay(warmUp, end.Token);
        foreach (Visitor visitor in visitors) visitor.Forget();
        long before = server.Ask(Host.Processor);
        TimeSpan own = Environment.CpuUsage.TotalTime;
        start = Stopwatch.GetTimestamp();
        await Task.Delay(measured, end.Token);
        // Dividing by 1e9 turns the reading into seconds. With 2 s of work in 10 s and 100,000
        // requests, the row shows 20% busy and 20 µs for an exchange.
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds, work = (server.Ask(Host.Processor) - before) / 1e9;
        own = Environment.CpuUsage.TotalTime - own;
        int asked = visitors.Sum(static visitor => visitor.Asked);
        List<double> times = [.. visitors.SelectMany(static visitor => visitor.Times).Order()];
        // Read before the visitors are stopped and the guests disposed of, while the server still
        // holds the players.
        long player = (server.Ask(Host.Objects) - empty) / count;
        await end.CancelAsync();
        foreach (Guest guest in guests) guest.Dispose();
        return $"{count,7}   {arrival,11:n1} s   {asked / seconds,7:n0}/s   {times[times.Count / 2],12:n2} ms   {times[times.Count * 99 / 100],6:n1} ms   "
            + $"{work / asked * 1e6,27:n1} µs   {work / seconds,4:p0}   {idle / 1024,17} KB   {player / 1024,5} KB   {own.TotalSeconds / seconds / Environment.ProcessorCount,10:p0}";
    }

    /// <summary>Returns the bytes that the server needs for a connection without a player.</summary>
    static async Task<long> MeasureConnection(Child server, int port)
    {
        const int Count = 500;
        long empty = server.Ask(Host.Objects);
        Guest[] guests = [.. Enumerable.Range(0, Count).Select(static _ => new Guest())];
        foreach (Guest guest in guests)
        {
            await guest.Connect(port);
            // The answer shows that the server has taken up the connection, so the reading below
            // includes it.
            await guest.Ask<rs_handshake>(new rq_handshake());
        }

        long full = server.Ask(Host.Objects);
        foreach (Guest guest in guests) guest.Dispose();
        // The server keeps closed sockets for a second.
        await Task.Delay(TimeSpan.FromSeconds(3));
        return (full - empty) / Count;
    }
}
