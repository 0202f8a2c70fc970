using System.Collections.Concurrent;
using System.Globalization;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;
using Felthaven.Core.Tests.Strategy;

namespace Felthaven.Benchmarks.Matches;

/// <summary>
/// Plays the first ten matches of new players, who aim more or less steadily, against computer players like those they would meet.
/// </summary>
static class Beginners
{
    const int Matches = 10;

    /// <summary>By how many degrees each kind of player misses the intended line, as a standard deviation.</summary>
    static readonly (string Name, double Unsteadiness)[] hands =
        [("careful", 0), ("steady", 0.4), ("fair", 0.8), ("shaky", 1.4), ("wild", 2.2)];

    /// <summary>At carom beginners can't see which line would score, so it hardly matters how steadily they aim.</summary>
    static readonly (string Name, double Unsteadiness)[] anyHand = [("any", 0)];

    /// <summary>How a match has ended for the beginner.</summary>
    /// <param name="Match">Counts from 0.</param>
    /// <param name="IsByWinner">Whether the winner played the last shot; otherwise the loser potted the 8 too early or with a foul. Always
    /// true at carom.</param>
    /// <param name="Behind">At 8-ball, how many balls the loser still had to pot; at carom, how many points the loser was behind.</param>
    /// <param name="Ending">What the last shot did.</param>
    /// <param name="FirstPoint">At carom, the number of the visit in which the beginner first scored; 0 for none.</param>
    readonly record struct Result(int Match, bool Won, bool IsByWinner, int Behind, int Shots, string Ending, int FirstPoint = 0);

    const string ByClock = "the time was over";

    /// <param name="accounts">Number of accounts for each kind of player.</param>
    /// <param name="wanted">The only game to play; null for all.</param>
    public static void Print(int accounts, string? wanted)
    {
        foreach ((string game, (string, double)[] hands, Func<Random, double, Handicap, Result> play) in games)
        {
            if (wanted != null && wanted != game) continue;
            Console.WriteLine($"{game,-10} wins of {Matches}     match 1 to {Matches}, % won                   by own shots  lost by own fouls  behind: others  himself  shots");
            foreach ((string name, double unsteadiness) in hands)
            {
                ConcurrentBag<Result> all = [];
                Parallel.For(0, accounts, account => Play(account, unsteadiness, play, all.Add));
                List<Result> won = [.. all.Where(static one => one.Won)], lost = [.. all.Where(static one => !one.Won)];
                string each = string.Concat(
                    Enumerable.Range(0, Matches).Select(match => $"{Share(won.Count(one => one.Match == match), accounts),4}"));
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"  {name,-8} {won.Count / (double)accounts,10:0.0}  {each} {Share(won.Count(static one => one.IsByWinner), won.Count),13}% {Share(lost.Count(static one => !one.IsByWinner), lost.Count),17}% {Mean(won),15:0.0} {Mean(lost),8:0.0} {all.Average(static one => one.Shots),6:0}"));
                int[] shots = [.. all.Where(static one => one.Match == 0).Select(static one => one.Shots).Order()];
                Console.WriteLine($"    shots of the first match: half over {shots[shots.Length / 2]}, one of ten over {shots[shots.Length * 9 / 10]}, most {shots[^1]}");
                if (all.Any(static one => one.FirstPoint > 0))
                    Console.WriteLine($"    scored within four visits in {Share(all.Count(static one => one.FirstPoint is > 0 and <= 4), all.Count)}% of matches, {Share(all.Count(static one => one.Ending == ByClock), all.Count)}% ended by the clock");
                var firstLost = lost.Where(static one => one.Match == 0).GroupBy(static one => one.Ending);
                foreach (IGrouping<string, Result> lot in firstLost.OrderByDescending(static some => some.Count()))
                    Console.WriteLine($"    first match lost {lot.Count()} x: {lot.Key}, still needing {string.Join(' ', lot.Select(static one => one.Behind))}");
            }
        }

        static int Share(int part, int all) => 100 * part / Math.Max(all, 1);
        static double Mean(List<Result> some) => some.Count == 0 ? 0 : some.Average(static one => one.Behind);
    }

    static readonly (string, (string, double)[], Func<Random, double, Handicap, Result>)[] games =
    [
        ("8-ball", hands, static (random, hand, handicap) =>
            PlayPool(PhysicGameType.GAME_8BALL, EightBallJudge.Standard, random, hand, handicap)),
        ("9-ball", hands, static (random, hand, handicap) =>
            PlayPool(PhysicGameType.GAME_9BALL, NineBallJudge.Instance, random, hand, handicap)),
        ("4-ball", anyHand, static (random, _, handicap) =>
            PlayCarom(PhysicGameType.GAME_4BALL, FourBallJudge.Standard, 3, random, handicap)),
        ("3-cushion", anyHand, static (random, _, handicap) =>
            PlayCarom(PhysicGameType.GAME_3CUSHION, ThreeCushionJudge.Standard, 3, random, handicap)),
    ];

    static void Play(int account, double unsteadiness, Func<Random, double, Handicap, Result> play, Action<Result> add)
    {
        string results = "";
        for (int match = 0; match < Matches; match++)
        {
            Random random = new((account * Matches) + match);
            // The opponent has about the beginner's level, which rises every third match.
            Result result = play(random, unsteadiness, Handicap.Against(random.Next(1, 7) + (match / 3), results)) with { Match = match };
            results += result.Won ? Handicap.Won : Handicap.Lost;
            add(result);
        }
    }

    static Result PlayPool(PhysicGameType game, PoolJudge judge, Random random, double unsteadiness, Handicap handicap)
    {
        int own = random.Next(2);
        PlayedFrame.Player newcomer = new Newcomer(game, unsteadiness, random).Plan, computer = new PoolPlayer(game, random, handicap).Plan;
        PlayedFrame.Player[] players = [newcomer, computer];
        if (own == 1) Array.Reverse(players);
        PlayedFrame frame = PlayedFrame.Play(game, judge, random.Next(), players);
        PoolTurn loser = frame.Last.Seat == frame.Winner ? frame.Last.Passed() : frame.Last;
        return new(0, frame.Winner == own, frame.Last.Seat == frame.Winner, loser.OwnBalls.Count + 1, frame.Shots, EndOf(frame, own));
    }

    static string EndOf(PlayedFrame frame, int own)
    {
        string shooter = frame.Last.Seat == own ? "he" : "the computer";
        if (frame.Winner == frame.Last.Seat) return $"{shooter} potted the last ball";
        return frame.Last.IsForBlack ? $"{shooter} potted the 8 with a foul ({frame.LastFoul})" : $"{shooter} potted the 8 too early";
    }

    /// <summary>
    /// Plays a match at carom, with a limit of shots in place of time: once it is reached, the player with more points wins.
    /// </summary>
    static Result PlayCarom(PhysicGameType game, CaromJudge judge, int goal, Random random, Handicap handicap)
    {
        const int MostShots = 26;
        const double Speed = 8.5, Spin = 0.03;
        TableWorld table = new();
        int seed = random.Next();
        table.Enter(game, seed, randomRoll: true);
        table.BeginRandomRoll(seed);
        while (!table.isShotFinish()) table.FixedUpdateCustom();
        int own = random.Next(2), shots = 0, visits = 0, firstPoint = 0;
        CaromTurn turn = new(0, 0, 0, false);
        CaromVerdict verdict;
        do
        {
            if (shots == MostShots) turn = turn.Score == turn.OpponentsScore ? turn with { SuddenDeath = true } : turn;
            if (shots >= MostShots && !turn.SuddenDeath) return End(turn.Score > turn.OpponentsScore ? turn.Seat : 1 - turn.Seat, ByClock);
            PlannedShot shot = turn.Seat == own ? MeetSomeBall(table, own, random)
                : new CaromPlayer(game, random, handicap.AtCarom(turn, goal))
                    .Plan(table.GetBallsType(), judge, turn.Seat, Speed, Spin).Shot;
            table.SetCueBallIndex(turn.Seat);
            table.CueAngle(shot.Angle);
            table.SetCuePower(shot.Power);
            table.SetSpinStrength(shot.SpinX, shot.SpinY);
            table.QueueShot(false, Speed);
            do table.FixedUpdateCustom();
            while (!table.isShotFinish());
            shots++;
            CaromReport report = CaromReport.Read(table.Physic.get_3Cushion_events(), turn.Seat);
            verdict = judge.Judge(turn, judge.ResultOf(report, 1 - turn.Seat, isOver: true), goal);
            if (turn.Seat == own && firstPoint == 0)
            {
                visits++;
                if (verdict.Points > 0) firstPoint = visits;
            }

            turn = verdict.Next;
        }
        while (verdict.Winner == null);
        return End(verdict.Winner.Value, "by points");

        Result End(int winner, string ending) =>
            new(0, winner == own, true, Math.Abs(turn.Score - turn.OpponentsScore), shots, ending, firstPoint);
    }

    /// <summary>A newcomer's shot at carom: hits one of the object balls somewhere, with at least half the power.</summary>
    static PlannedShot MeetSomeBall(TableWorld table, int cueBall, Random random)
    {
        BallsType balls = table.GetBallsType();
        int[] targets =
            [.. Enumerable.Range(0, balls.nr).Where(ball => ball != cueBall && (balls.nr < BallPoolDef.BALL_4_NUM || ball != 1 - cueBall))];
        int target = targets[random.Next(targets.Length)];
        Vect way = balls.ball[target].r - balls.ball[cueBall].r;
        double middle = Math.Atan2(way.x, way.y) * 180 / Math.PI;
        double half = Math.Asin(Math.Min(1, balls.ball[target].d / Vect.vec_abs(way))) * 180 / Math.PI;
        return new(middle + (half * 0.9 * ((2 * random.NextDouble()) - 1)), 0.5 + (0.4 * random.NextDouble()));
    }
}
