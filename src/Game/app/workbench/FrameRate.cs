namespace Felthaven.Game.App.Workbench;

/// <summary>How many frames the game makes in a second, whatever the time scale.</summary>
struct FrameRate
{
    float accum;
    int frames;

    public void Count()
    {
        if (Clock.RealDelta <= 0f) return;
        accum += 1f / Clock.RealDelta;
        frames++;
    }

    /// <summary>The mean since the last call; null if there was no frame.</summary>
    public float? Take()
    {
        float? mean = frames == 0 ? null : accum / frames;
        (accum, frames) = (0f, 0);
        return mean;
    }
}
