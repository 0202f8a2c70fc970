namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Turns the cue by a finger's movement around the cue ball. If the finger is slow, the cue turns by only a fraction of the movement, for a
/// fine aim. If it is quick, the cue turns as far as the finger, the slow start and end included. Counted once in each fixed step, so that
/// the frame rate doesn't matter. A copy can count ahead for a picture.
/// </summary>
struct AimSweep
{
    /// <summary>
    /// The share of its pace that a sweep keeps in each step: one that slows down still counts as fast for about a tenth of a second.
    /// </summary>
    const float PaceKept = 0.85f;

    /// <summary>
    /// Each step keeps this share of the degrees by which the cue lags behind a slow finger. If it kept all, the cue would jump when the
    /// finger speeds up.
    /// </summary>
    const float RefusedKept = 0.85f;

    Vector2 finger;
    Vector2 counted;
    float pace;
    float refused;

    public bool IsOn { get; private set; }

    /// <summary>Called once the finger has moved so far from where it was pressed that this is no tap.</summary>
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

    /// <summary>After this the finger doesn't turn the cue until the next <see cref="Begin"/>.</summary>
    public void End()
    {
        IsOn = false;
        finger = counted;
    }

    /// <summary>
    /// Returns the degrees by which to turn the cue for the finger's movement since the last call, counter-clockwise positive.
    /// </summary>
    public float Count(Vector2 ball)
    {
        float swept = finger == counted ? 0f : AngleBetween(counted - ball, finger - ball);
        counted = finger;
        // On a slow machine the finger's way of several steps arrives at once.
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

    /// <summary>How many degrees the finger has to move to turn the cue by one, if it moves this many degrees in a step.</summary>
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
