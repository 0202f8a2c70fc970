using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>
/// Measures how many requests a server answers in a second, and how long an answer takes when each player sends ten a second.
/// </summary>
static class Exchanges
{
    static readonly TimeSpan measured = TimeSpan.FromSeconds(4);
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    public static async Task<List<string>> Measure(params int[] counts)
    {
        List<string> lines = ["players   exchanges a second at full speed   the game's thread for each   answer with 10 exchanges a second each: median, 99 of 100"];
        foreach (int count in counts)
        {
            using Child server = new(Host.Command);
            int port = int.Parse(server.Lines.ReadLine()!);
            Guest[] guests = [.. Enumerable.Range(0, count).Select(_ => new Guest())];
            foreach (Guest guest in guests) await guest.SignIn(port);
            long before = server.Ask(Host.Processor);
            List<double> full = await Play(guests, TimeSpan.Zero);
            double work = (server.Ask(Host.Processor) - before) / 1e3 / full.Count;
            List<double> calm = await Play(guests, pause);
            calm.Sort();
            lines.Add($"{count,7}   {full.Count / measured.TotalSeconds,34:n0}   {work,25:n1} µs   {calm[calm.Count / 2],27:n2} ms {calm[calm.Count * 99 / 100],8:n2} ms");
            foreach (Guest guest in guests) guest.Dispose();
        }

        return lines;
    }

    /// <summary>Returns how long each answer took, in milliseconds.</summary>
    static async Task<List<double>> Play(Guest[] guests, TimeSpan pause)
    {
        long start = Stopwatch.GetTimestamp();
        List<double>[] times = await Task.WhenAll(guests.Select(guest => Task.Run(async () =>
        {
            List<double> own = [];
            await Task.Delay(pause * Random.Shared.NextDouble());
            for (int turn = 0; Stopwatch.GetElapsedTime(start) < measured; turn++)
            {
                own.Add(await Ask(guest, turn));
                if (pause > TimeSpan.Zero) await Task.Delay(pause);
            }

            return own;
        })));
        return [.. times.SelectMany(own => own)];
    }

    /// <summary>Mostly sends signs of life and requests that change nothing; every tenth changes something that the server saves.</summary>
    static Task<double> Ask(Guest guest, int turn) => (turn % 10) switch
    {
        0 => guest.Time<rs_set_location>(new rq_set_location { location = 1 + (turn / 10 % 200) }),
        < 4 => guest.Time<rs_user_info>(new rq_user_info { userSerial = guest.Serial }),
        _ => guest.Time<rs_alive>(new rq_alive()),
    };
}
