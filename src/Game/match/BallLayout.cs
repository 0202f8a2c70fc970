namespace Felthaven.Game.Match;

/// <summary>A table as it is told: a place for each ball that lies on it. A lost cue ball is listed, but has no rotation.</summary>
sealed class BallLayout
{
    const int Axes = 3;

    BallLayout(int balls) => Balls = new (Vect, Vect[])?[balls];

    /// <summary>By number; null is off the table.</summary>
    public (Vect Place, Vect[] Turns)?[] Balls { get; }

    /// <summary>As a stored shot has them.</summary>
    public static BallLayout Of(List<KeepBallsData> balls)
    {
        BallLayout layout = new(balls.Count);
        for (int i = 0; i < balls.Count; i++)
        {
            if (balls[i].in_game) layout.Balls[i] = (balls[i].r, balls[i].b);
        }

        return layout;
    }

    /// <summary>These balls, turned as they are, on an otherwise empty table.</summary>
    public static BallLayout Of(IEnumerable<(int Ball, Vect Place)> placed, GameManager table)
    {
        BallLayout layout = new(table.GetBallCount());
        foreach ((int ball, Vect place) in placed) layout.Balls[ball] = (place, [.. table.GetBall(ball)!.b]);
        return layout;
    }

    /// <summary>Null where nothing is told, or what no table can look like.</summary>
    public static BallLayout? Read(List<byte> tableInfo, List<byte> ballDirInfo, int balls)
    {
        if (ShotBytes.UnpackList<Vect>(tableInfo) is not { } places || ShotBytes.UnpackList<Vect>(ballDirInfo) is not { } turns) return null;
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

    /// <summary>Where the table isn't the same to the last bit; null where it is.</summary>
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
