// Dormant until players can invite friends from a social network.
namespace Felthaven.Game.Dormant;

/// <summary>A stopwatch on the game clock.</summary>
public sealed class SimpleTimer
{
    float start;
    float current;

    public static float time => Clock.Game;

    public bool isPlaying { get; private set; }

    public void Start()
    {
        start = time;
        isPlaying = true;
    }

    /// <summary>From now on <see cref="GetTime"/> returns the time of the last <see cref="Update"/>.</summary>
    public void Stop() => isPlaying = false;

    public float GetTime()
    {
        Update();
        return current;
    }

    public void Update()
    {
        if (isPlaying) current = time - start;
    }

    public bool IsExpired(float time) => time <= GetTime();
}
