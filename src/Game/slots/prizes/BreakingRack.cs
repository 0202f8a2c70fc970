namespace Felthaven.Game.Slots.Prizes;

/// <summary>Racks of balls that spring apart and fall, with sparks between them.</summary>
sealed class BreakingRack : Component
{
    const int BallsInRack = 15, SightsInRack = 22;

    readonly Emitter[] balls = [.. Enumerable.Range(1, BallsInRack).Select(static number => new Emitter($"UI_BALL_{number:00}")
    {
        Speed = new(560f, 1180f),
        Direction = new(22f, 158f),
        Pull = new(0f, -1500f),
        Size = new(30f, 46f),
        Life = new(1.5f, 1.9f),
        Spin = new(-420f, 420f),
        FadesFrom = 0.9f,
    })];

    readonly Emitter sights = Sights(10f, 22f), chalk = Sights(8f, 16f);

    public BreakingRack()
    {
        On = false;
        chalk.Colour = Palette.Chalk;
        Children = [sights, chalk, .. balls];
    }

    /// <summary>Starts the effect. With four racks it repeats until it is stopped.</summary>
    /// <param name="spark">Colour of half of the sparks; the others are chalk.</param>
    /// <param name="racks">Strength of the effect, from 1 to 4.</param>
    public void Break(Colour spark, int racks)
    {
        On = false;
        sights.Colour = spark;
        sights.Burst = chalk.Burst = racks * SightsInRack / 2;
        foreach (Emitter ball in balls) ball.Burst = Math.Min(racks, 2);
        foreach (Emitter each in Object.GetAllInChildren<Emitter>(inactiveToo: true)) (each.Loops, each.Duration) = (racks > 3, 0.9f);
        On = true;
    }

    /// <summary>Ends the effect; balls that already fly still fall.</summary>
    public void Stop()
    {
        foreach (Emitter each in Object.GetAllInChildren<Emitter>(inactiveToo: true)) each.Stop();
    }

    public void FadeOut(float seconds)
    {
        foreach (Emitter each in Object.GetAllInChildren<Emitter>(inactiveToo: true)) each.FadeOut(seconds);
    }

    static Emitter Sights(float least, float most) => new("sight")
    {
        Speed = new(260f, 900f),
        Size = new(least, most),
        EndSize = 0.4f,
        Life = new(0.9f, 1.7f),
        Drag = 1.6f,
        Spin = new(-160f, 160f),
    };
}
