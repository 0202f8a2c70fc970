using System.Diagnostics;

namespace Felthaven.ServerBench;

/// <summary>
/// Compares a server with few accounts to one with many. Everything runs on one thread, so that the time passed is what the game's thread
/// needs.
/// </summary>
static class Growth
{
    const int Few = 100;
    const string Usual = "Any other hour";

    static readonly TimeSpan hour = TimeSpan.FromHours(1), week = TimeSpan.FromDays(7),
        longestPause = TimeSpan.FromMilliseconds(100), silence = TimeSpan.FromSeconds(30);

    public static async Task<IEnumerable<string>> Measure(int accounts)
    {
        using House house = new();
        using Town town = new(house);
        long start = Stopwatch.GetTimestamp();
        await town.Fill(accounts);
        Console.Error.WriteLine($"{accounts:n0} accounts were made in {Stopwatch.GetElapsedTime(start).TotalSeconds:n0} s.");
        List<string> lines =
            [$"{"Milliseconds on the server's thread with",-42}{Few,9:n0}{accounts,9:n0} accounts", .. await Compare(house, town)];
        lines.AddRange(["", $"{"Longest time in which nobody is answered",-42}{"ms",9}"]);
        lines.AddRange((await PassWeek(house, town)).Select(static one => $"{one.Key,-42}{one.Value.Time,9:n0}  {one.Value.Why}"));
        town.SendHome();
        house.Close();
        double closed = OwnTime.Now;
        house.Open();
        double opened = OwnTime.Now - closed;
        start = Stopwatch.GetTimestamp();
        await town.Guest.SignIn(house.Server);
        lines.AddRange(["", $"{"From the start to the first login",-42}{opened + Stopwatch.GetElapsedTime(start).TotalMilliseconds,9:n0}"]);
        return lines;
    }

    /// <summary>
    /// Asks the server of a small town and that of a large one in turns, since the machine isn't equally fast all the time.
    /// </summary>
    static async Task<IEnumerable<string>> Compare(House large, Town many)
    {
        const int Rounds = 8;
        using House small = new();
        using Town few = new(small);
        await few.Fill(Few);
        TimedRequests ofFew = new(small, few.Guest), ofMany = new(large, many.Guest);
        for (int round = 0; round < Rounds; round++)
        {
            foreach ((Town town, TimedRequests requests) in new[] { (few, ofFew), (many, ofMany) })
            {
                town.KeepHere();
                await requests.TimeAll();
                // The first round only warms up the code.
                if (round == 0) requests.Times.Clear();
            }
        }

        return ofFew.Times.Select(one =>
            $"{one.Key,-42}{one.Value,9:n3}{ofMany.Times[one.Key],9:n3}{ofMany.Times[one.Key] / one.Value,8:n1} times");
    }

    /// <summary>
    /// Lets a week pass by the hour, with all kinds of requests after each, and returns the longest standstill of each occasion.
    /// </summary>
    static async Task<Dictionary<string, (double Time, string Why)>> PassWeek(House house, Town town)
    {
        Dictionary<string, (double Time, string Why)> longest = [];
        // The clients are in this process, too: collecting the garbage of ten thousand would take longer than anything that the server
        // does.
        town.SendHome(but: 1000);
        // What filling the town has left behind would otherwise be collected in the first hour.
        GC.Collect();
        TimedRequests requests = new(house, town.Guest);
        DateTime begins = house.Now;
        using Watch watch = new(house.Server);
        await watch.Guest.SignIn(house.Server);
        while (house.Now < begins + week)
        {
            town.KeepHere();
            house.Clock.Move(new DateTime(house.Now.Ticks - (house.Now.Ticks % hour.Ticks)) + hour - house.Now);
            string occasion = house.Now switch
            {
                { Hour: 0, DayOfWeek: DayOfWeek.Monday } => "The week's end",
                { Hour: 0, DayOfWeek: DayOfWeek.Friday } => "The end of the clubs' season",
                { Hour: 0 } => "Any other midnight",
                { Hour: 9 } => "The daily copy",
                _ => Usual,
            };
            Note(watch.CatchUp(), watch.Why);
            if (occasion != Usual || house.Now.Hour % 6 == 0)
                foreach ((string why, double time) in requests.AskEach()) Note(time, why);

            // What takes long is done in steps. The pauses between them are real, since another thread copies the database or makes a
            // checkpoint meanwhile.
            for (DateTime alive = house.Now; house.Server.Scheduler.TimeUntilNext is var pause && pause < longestPause;)
            {
                Thread.Sleep(pause);
                house.Clock.Move(pause);
                Note(watch.CatchUp(), watch.Why);
                if (house.Now - alive < silence) continue;
                town.KeepHere();
                alive = house.Now;
            }

            void Note(double time, string why)
            {
                if (time > longest.GetValueOrDefault(occasion).Time) longest[occasion] = (time, why);
            }
        }

        return longest;
    }

    /// <summary>
    /// A player whose client asks again as soon as it has got an answer. The server answers between two pieces of its own work, so the
    /// longest wait is the time that the longest piece took.
    /// </summary>
    sealed class Watch : IDisposable
    {
        readonly GameServer server;
        double longest, asked;
        Garbage before;

        public Watch(GameServer server)
        {
            this.server = server;
            Guest.Heard += message =>
            {
                if (message is not rs_alive || asked == 0) return;
                double time = OwnTime.Now - asked;
                if (time > longest) (longest, Why) = (time, before.Blame(time, "the server's own work"));
                asked = 0;
                if (server.Scheduler.TimeUntilNext == TimeSpan.Zero) Ask();
            };
        }

        public Guest Guest { get; } = new();

        /// <summary>What took most of the longest wait.</summary>
        public string Why { get; private set; } = "";

        /// <summary>Lets the server do all that is due, and returns the longest wait in milliseconds.</summary>
        public double CatchUp()
        {
            longest = 0;
            Ask();
            server.CatchUp();
            return longest;
        }

        public void Dispose() => Guest.Dispose();

        void Ask()
        {
            before = Garbage.Now;
            asked = OwnTime.Now;
            Guest.Send(new rq_alive());
        }
    }
}
