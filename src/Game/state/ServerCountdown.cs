namespace Felthaven.Game.State;

/// <summary>Seconds that the server once told, counted down between its messages.</summary>
sealed class ServerCountdown
{
    long told;
    double passed;

    public bool Running { get; private set; }

    /// <summary>Below 0 when nobody has stopped it in time.</summary>
    public long Left => told - (long)passed;

    public void Start(long seconds)
    {
        told = seconds;
        passed = 0;
        Running = true;
    }

    public void Stop()
    {
        Start(0);
        Running = false;
    }

    public void Advance(double seconds)
    {
        if (Running) passed += seconds;
    }
}
