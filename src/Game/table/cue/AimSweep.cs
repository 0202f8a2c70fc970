namespace Felthaven.Game.Table.Cue;

/// <summary>
/// What a finger's way around the cue ball turns the cue by. A slow finger adjusts: the cue follows it by a fraction of its
/// way. A quick one sweeps: the cue turns as far as the finger went, the slow first and last degrees included. Counted once
/// in each fixed step, so no machine does it otherwise because it reads its pointer or draws more often. A copy counts ahead.
/// </summary>
struct AimSweep
{
    /// <summary>A sweep that slows down is still one for about a tenth of a second.</summary>
    const float PaceKept = 0.85f;

    /// <summary>What the cue didn't follow of a slow finger is forgotten as fast. Else the cue would jump when the finger speeds up.</summary>
    const float RefusedKept = 0.85f;

    Vector2 finger;
    Vector2 counted;
    float pace;
    float refused;

    public bool IsOn { get; private set; }

    /// <summary>The finger came down at one place, and at another it is certain that it doesn't tap.</summary>
    public void Begin(Vector2 pressed, Vector2 now, Vector2 ball)
    {
        (counted, finger, IsOn) = (now, now, true);
        pace = 0f;
        refused = AngleBetween(pressed - ball, now - ball);
    }

    public void Follow(Vector2 now)
    {
        if (IsOn) finger = now;
    }

    /// <summary>Until the next <see cref="Begin"/> the finger turns nothing.</summary>
    public void End()
    {
        IsOn = false;
        finger = counted;
    }

    /// <summary>Degrees for the cue since the last time, counter-clockwise positive.</summary>
    public float Count(Vector2 ball)
    {
        float swept = finger == counted ? 0f : AngleBetween(counted - ball, finger - ball);
        counted = finger;
        // A slow machine sees the way of several steps at once.
        float steps = MathF.Max(1f, Clock.Delta / Clock.FixedStep);
        pace = MathF.Max(MathF.Abs(swept) / steps, pace * PaceKept);
        float slowness = Slowness(pace);
        float turned = swept / slowness;
        refused = (refused + swept - turned) * RefusedKept;
        if (slowness > 1f) return turned;
        turned += refused;
        refused = 0f;
        return turned;
    }

    public static float AngleBetween(Vector2 from, Vector2 to)
    {
        double cross = (double)from.X * to.Y - (double)from.Y * to.X;
        double dot = (double)from.X * to.X + (double)from.Y * to.Y;
        return (float)(Math.Atan2(cross, dot) * 180 / Math.PI);
    }

    /// <summary>How many degrees of the finger are one of the cue, for a way of so many degrees in a step.</summary>
    static float Slowness(float degrees)
    {
        double ease = degrees switch
        {
            < 0.3f => Math.Pow(degrees + 1f, 2),
            < 0.5f => Math.Pow(degrees + 1.2f, 2),
            < 2f => Math.Pow(degrees + 1.5f, (degrees - 0.5f) / 1.5f + 2f),
            _ => double.PositiveInfinity,
        };
        float pixel = (1280f / Screen.Width + 720f / Screen.Height) * 0.5f;
        return (float)(5 / ease / pixel + 1);
    }
}
