using System.Diagnostics;
using Felthaven.Core.Physics;

namespace Felthaven.ServerBench;

/// <summary>One player of a crowd, who looks at menus or plays one match after the other.</summary>
/// <param name="guest">The player's connection, signed in already.</param>
/// <param name="seed">Decides what the player does by chance.</param>
/// <param name="runCommand">Gives the server a command.</param>
sealed class Visitor(Guest guest, int seed, Action<string> runCommand)
{
    const int Room = 1101;

    static readonly List<byte> zero = ShotBytes.Pack(0.0);

    readonly Random random = new(seed);
    readonly Dictionary<PROTOCOL, long> owed = [];
    readonly List<double> times = [];
    int asked, shots;

    /// <summary>Requests since the last call of <see cref="Forget"/>.</summary>
    public int Asked => asked;

    /// <summary>Forgets all that was counted and measured so far.</summary>
    public void Forget()
    {
        lock (owed)
        {
            asked = 0;
            times.Clear();
        }
    }

    /// <summary>How long each answer took, in milliseconds. An answer that is still due counts with the time until now.</summary>
    public List<double> Times
    {
        get
        {
            lock (owed) return [.. times, .. owed.Values.Select(static start => Stopwatch.GetElapsedTime(start).TotalMilliseconds)];
        }
    }

    public async Task LookAround(CancellationToken end)
    {
        guest.Heard += Note;
        (Request Request, PROTOCOL Answer)[] requests = Habits.InLobby(guest.Serial);
        _ = StayAlive(Habits.AliveInLobby, end);
        double pause = Habits.LookAround / requests.Length;
        await Wait(random.NextDouble() * pause, end);
        for (int first = random.Next(requests.Length), next = first; !end.IsCancellationRequested; next++)
        {
            (Request request, PROTOCOL answer) = requests[next % requests.Length];
            Ask(request, answer);
            // The first round is hurried, since the server has to read everything about the player then.
            await Wait(next < first + requests.Length ? pause / 5 : pause, end);
        }
    }

    public async Task Play(CancellationToken end)
    {
        // The first frames last differently long, so that later ones don't all begin and end together.
        shots = random.Next(Habits.Shots);
        guest.Heard += message =>
        {
            Note(message);
            _ = PlayOn(message, end);
        };
        _ = StayAlive(Habits.AliveAtTable, end);
        await Wait(random.NextDouble() * (Habits.Aim + Habits.Roll), end);
        Ask(new rq_pvp_register { battleStage = Room }, PROTOCOL.RS_PVP_REGISTER);
    }

    async Task PlayOn(Message message, CancellationToken end)
    {
        switch (message)
        {
            case rs_pvp_matched:
                Ask(new rq_pvp_ready());
                break;
            case rs_pvp_ready:
                await Wait(1, end);
                Ask(new rq_pvp_start());
                Ask(new rq_pvp_aim_count());
                break;
            case rs_pvp_turn_start turn when turn.userSerial == guest.Serial:
                await Shoot(end);
                break;
            case rs_pvp_shot_b:
                shots++;
                await Wait(Habits.Roll, end);
                Report();
                break;
            case rs_pvp_result:
                shots = 0;
                foreach (Request request in Habits.AfterFrame(guest.Serial)) Ask(request);
                await Wait(3, end);
                Ask(new rq_pvp_register { battleStage = Room }, PROTOCOL.RS_PVP_REGISTER);
                break;
        }
    }

    async Task Shoot(CancellationToken end)
    {
        if (shots >= Habits.Shots)
        {
            runCommand($"wins {guest.Serial}");
            return;
        }

        double angle = random.Next(360);
        for (int move = 0; move < Habits.CueMoves; move++)
        {
            Ask(new rq_pvp_cue_move_b { cueDir = ShotBytes.Pack(angle - Habits.CueMoves + move) }, PROTOCOL.RS_PVP_CUE_MOVE_B);
            await Wait(Habits.Aim / Habits.CueMoves, end);
        }

        (double x, double y) = Math.SinCos(angle * Math.PI / 180);
        Ask(new rq_pvp_shot_b
        {
            hitPointX = zero,
            hitPointY = zero,
            cueBallPosX = zero,
            cueBallPosY = zero,
            cueDir = ShotBytes.Pack(angle),
            cuePower = ShotBytes.Pack(0.3 + (0.6 * random.NextDouble())),
            shotParam = ShotBytes.Pack(8.0),
            lineParam = ShotBytes.Pack(new Vect(x, y, 0)),
            additionalParam1 = ShotBytes.Pack(0.5),
            additionalParam2 = ShotBytes.Pack(-83.0),
        }, PROTOCOL.RS_PVP_SHOT_B);
    }

    /// <summary>
    /// Sends reports of the usual size, but makes them up: the result on the server's own table counts, and to compute it here would take
    /// as long.
    /// </summary>
    void Report()
    {
        const int Balls = 16;
        List<byte> places = ShotBytes.PackList(
            Enumerable.Range(0, Balls).Select(static ball => new Vect(0.05 * (ball - 8), 0.1, ball)).ToList());
        List<byte> turns = ShotBytes.PackList(new Vect[3 * Balls].ToList());
        Ask(new rq_pvp_shot_precheck { ballInfo = [], tableInfo = places, ballDirInfo = turns });
        Ask(new rq_pvp_shot_result_b { ballInfo = [], tableInfo = places, ballDirInfo = turns });
    }

    async Task StayAlive(double seconds, CancellationToken end)
    {
        await Wait(random.NextDouble() * seconds, end);
        while (!end.IsCancellationRequested)
        {
            Ask(new rq_alive(), PROTOCOL.RS_ALIVE);
            await Wait(seconds, end);
        }
    }

    /// <param name="answer">Kind of the answer whose time is measured. While an earlier one of this kind is due, only that one is.</param>
    void Ask(Request request, PROTOCOL answer = default)
    {
        lock (owed)
        {
            asked++;
            if (answer != default) owed.TryAdd(answer, Stopwatch.GetTimestamp());
        }

        guest.Send(request);
    }

    void Note(Message message)
    {
        lock (owed)
        {
            if (owed.Remove(message.Id, out long start)) times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    static Task Wait(double seconds, CancellationToken end) => Task.Delay(TimeSpan.FromSeconds(seconds), end);
}
