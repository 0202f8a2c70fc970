namespace Felthaven.Game.Match;

/// <summary>Where each ball lies on a table, and how it has rolled. Messages list a potted cue ball, too, but with no rotation.</summary>
sealed class BallLayout
{
    const int Axes = 3;

    BallLayout(int balls) => Balls = new (Vect, Vect[])?[balls];

    /// <summary>By ball number; null for a ball off the table.</summary>
    public (Vect Place, Vect[] Turns)?[] Balls { get; }

    /// <summary>Reads the layout of a stored shot.</summary>
    public static BallLayout Of(List<KeepBallsData> balls)
    {
        BallLayout layout = new(balls.Count);
        for (int i = 0; i < balls.Count; i++)
        {
            if (balls[i].in_game) layout.Balls[i] = (balls[i].r, balls[i].b);
        }

        return layout;
    }

    /// <summary>Makes a layout of these balls alone, with the rotation that they have now.</summary>
    public static BallLayout Of(IEnumerable<(int Ball, Vect Place)> placed, GameManager table)
    {
        BallLayout layout = new(table.GetBallCount());
        foreach ((int ball, Vect place) in placed) layout.Balls[ball] = (place, [.. table.GetBall(ball)!.b]);
        return layout;
    }

    /// <summary>Reads a layout from a message; null if it is empty or impossible.</summary>
    public static BallLayout? Read(List<byte> tableInfo, List<byte> ballDirInfo, int balls)
    {
        if (ShotBytes.UnpackList<Vect>(tableInfo) is not { } places || ShotBytes.UnpackList<Vect>(ballDirInfo) is not { } turns)
            return null;
        if (turns.Count != places.Count * Axes) return null;
        BallLayout layout = new(balls);
        for (int entry = 0; entry < places.Count; entry++)
        {
            Vect place = places[entry];
            Vect[] axes = [.. turns.GetRange(entry * Axes, Axes)];
            if (!IsNumber(place) || !axes.All(IsNumber) || place.z < 0 || place.z >= balls) return null;
            if (axes.Any(static axis => axis != default)) layout.Balls[(int)place.z] = (place with { z = 0 }, axes);
        }

        return layout;
    }

    /// <summary>Describes the first ball that doesn't lie exactly as on the table; null if all do.</summary>
    public string? FindDifference(GameManager table)
    {
        for (int i = 0; i < Balls.Length; i++)
        {
            BallType ball = table.GetBall(i)!;
            if (ball.in_game != Balls[i].HasValue) return $"ball {i} is {(ball.in_game ? "on" : "off")} this one only";
            if (Balls[i] is not { } told) continue;
            if (ball.r.x != told.Place.x || ball.r.y != told.Place.y) return $"ball {i} lies at {ball.r}, there at {told.Place}";
            if (!ball.b.SequenceEqual(told.Turns)) return $"ball {i} has rolled otherwise";
        }

        return null;
    }

    static bool IsNumber(Vect vector) => double.IsFinite(vector.x + vector.y + vector.z);
}
