using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Input;

/// <summary>For writing: a key that is held strikes again and again after a short wait.</summary>
public sealed class HeldKeys
{
    const float Wait = 0.45f;
    const float Pace = 0.04f;

    Key held;
    float next;

    /// <summary>How often the key strikes in this frame. Each call counts the frame's time, so ask only once a frame.</summary>
    public int Strikes(Key key)
    {
        if (Keys.WentDown(key))
        {
            (held, next) = (key, Wait);
            return 1;
        }

        if (held != key || !Keys.IsDown(key)) return 0;
        next -= Clock.RealDelta;
        int strikes = 0;
        for (; next <= 0f; next += Pace) strikes++;
        return strikes;
    }
}
