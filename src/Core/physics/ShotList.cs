using System.Globalization;

namespace Felthaven.Core.Physics;

/// <summary>
/// Plays a list of shots and writes where everything ended, one line each, so that two machines can be compared.
/// A shot is "game seed warm-ups angle massé strength speed spin-x spin-y cut"; warm-ups are shots that spread the balls first.
/// </summary>
public static class ShotList
{
    public static void Play(TextReader shots, TextWriter results)
    {
        while (shots.ReadLine() is { } line)
        {
            if (string.IsNullOrWhiteSpace(line)) continue;
            TableWorld table = Play(line, out int steps);
            results.Write(Describe(table, steps));
            results.Write('\n');
        }
    }

    /// <summary>Plays one shot of a list, and returns the table once all balls rest.</summary>
    /// <param name="watch">Called with true after the stroke, before any ball has moved, and with false after every step.</param>
    public static TableWorld Play(string line, out int steps, Action<TableWorld, bool>? watch = null)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != 10) throw new FormatException($"A shot has 10 values: \"{line}\"");
        PhysicGameType game = words[0] switch
        {
            "8ball" => PhysicGameType.GAME_8BALL,
            "9ball" => PhysicGameType.GAME_9BALL,
            "3cushion" => PhysicGameType.GAME_3CUSHION,
            "4ball" => PhysicGameType.GAME_4BALL,
            _ => throw new FormatException($"Unknown game \"{words[0]}\""),
        };
        int seed = int.Parse(words[1], CultureInfo.InvariantCulture);
        int warmUps = int.Parse(words[2], CultureInfo.InvariantCulture);
        double[] input = [.. words[3..].Select(word => double.Parse(word, CultureInfo.InvariantCulture))];

        TableWorld table = new();
        table.Enter(game, seed, randomRoll: warmUps > 0);
        WarmUp(table, game, seed, warmUps);
        Queue(table, warmUps == 0, input[0], input[1], input[2], input[3], input[4], input[5], input[6]);
        watch?.Invoke(table, true);
        steps = PlayToRest(table, watch);
        return table;
    }

    static void WarmUp(TableWorld table, PhysicGameType game, int seed, int count)
    {
        SimpleRandom random = new();
        random.seed(seed);
        for (int i = 0; i < count; i++)
        {
            if (i == 0 && table.IsCarom) table.BeginRandomRoll(seed);
            else Queue(table, i == 0, i == 0 ? (random.rand() % 601 - 300) / 100.0 : random.rand() % 360, -83, 1, 10, 0, 0, 0.5);
            PlayToRest(table);
            Settle(table);
        }
    }

    static void Queue(
        TableWorld table, bool isBreak, double angle, double masse, double strength, double speed, double spinX, double spinY, double cut)
    {
        table.CueAngle(angle);
        table.CueMasseAngle(masse);
        table.SetSpinStrength(spinX, spinY);
        table.SetCuePower(strength);
        table.SetCutShotValue(cut);
        table.QueueShot(isBreak, speed);
    }

    static int PlayToRest(TableWorld table, Action<TableWorld, bool>? watch = null)
    {
        int steps = 0;
        do
        {
            table.FixedUpdateCustom();
            watch?.Invoke(table, false);
            steps++;
        }
        while (!table.isShotFinish());
        return steps;
    }

    /// <summary>Stops the balls and rounds their places, so that a last bit that differs after a warm-up doesn't change the shot.</summary>
    static void Settle(TableWorld table)
    {
        foreach (BallType ball in table.GetBallsType().ball.Where(ball => ball.in_game))
        {
            ball.v = ball.w = ball.w2 = default;
            ball.r.x = Math.Floor(ball.r.x * 1e6 + 0.5) / 1e6;
            ball.r.y = Math.Floor(ball.r.y * 1e6 + 0.5) / 1e6;
        }
        if (!table.GetCueBall().in_game) table.InitCueBallBreakCenter();
    }

    static string Describe(TableWorld table, int steps)
    {
        List<double> numbers = [steps];
        foreach (BallType ball in table.GetBallsType().ball)
            numbers.AddRange([ball.r.x, ball.r.y, ball.r.z, ball.in_game ? 1 : 0, ball.in_hole_store]);
        numbers.AddRange([table.Physic.first_collision_ball_id(), table.GetCueBall().wallcnt]);
        if (table.IsCarom)
        {
            List<Event3Cushion> events = table.Physic.get_3Cushion_events();
            numbers.Add(events.Count);
            foreach (Event3Cushion item in events)
            {
                int met = item.eventType == BallPhysicDef.COLLTYPE_WALL ? item.colliWallId : item.colliBallId;
                numbers.AddRange([item.eventType, item.sourceBallId, met, item.proceed_tick_num]);
            }
        }

        // Adding 0 turns -0 into 0.
        return string.Join(' ', numbers.Select(number => (number + 0).ToString("G17", CultureInfo.InvariantCulture).ToLowerInvariant()));
    }
}
