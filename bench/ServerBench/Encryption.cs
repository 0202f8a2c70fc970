using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>Measures what encryption costs the server: a player on another machine against one on this machine.</summary>
static class Encryption
{
    static readonly TimeSpan measured = TimeSpan.FromSeconds(5);

    public static async Task<List<string>> Measure(int count)
    {
        // The first server is only there so that this process has compiled everything.
        await Measure(count / 10, isEncrypted: true);
        return
        [
            "players' machine   the server's processors: a sign-in   an exchange   answers: median   99 of 100   memory: a player",
            await Measure(count, isEncrypted: false),
            await Measure(count, isEncrypted: true),
        ];
    }

    static async Task<string> Measure(int count, bool isEncrypted)
    {
        using Child server = new(Host.Command);
        int port = int.Parse(server.Lines.ReadLine()!);
        Guest[] guests = [.. Enumerable.Range(0, count).Select(_ => new Guest { IsEncrypted = isEncrypted })];
        // The first ones find a server that hasn't compiled everything yet.
        foreach (Guest guest in guests[..(count / 10)]) await guest.SignIn(port);
        Guest[] others = guests[(count / 10)..];
        (long memory, TimeSpan work) = (server.Memory, server.Work);
        foreach (Guest guest in others) await guest.SignIn(port);
        double signIn = (server.Work - work).TotalMilliseconds / others.Length;
        memory = (server.Memory - memory) / others.Length;

        List<double> times = [];
        work = server.Work;
        long start = Stopwatch.GetTimestamp();
        for (int turn = 0; Stopwatch.GetElapsedTime(start) < measured; turn++)
            times.Add(await guests[turn % count].Time<rs_alive>(new rq_alive()));
        double exchange = (server.Work - work).TotalMicroseconds / times.Count;
        times.Sort();
        foreach (Guest guest in guests) guest.Dispose();
        return $"{(isEncrypted ? "another" : "this"),16}   {signIn,34:n2} ms   {exchange,8:n0} µs   {times[times.Count / 2],12:n2} ms   "
            + $"{times[times.Count * 99 / 100],6:n2} ms   {memory / 1024,13} KB";
    }
}
