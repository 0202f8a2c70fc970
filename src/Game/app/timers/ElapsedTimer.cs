namespace Felthaven.Game.App.Timers;

/// <summary>A countdown that its owner moves on by hand.</summary>
public sealed class ElapsedTimer
{
    float currTime;
    float callTime;

    public bool isActive { get; private set; }

    public bool isFinish { get; private set; }

    public void StartTimer(float callTime) => Reset(callTime);

    public void Reset(float callTime)
    {
        SetCallTime(callTime);
        Reset();
    }

    public void Reset()
    {
        currTime = 0f;
        Active(true);
    }

    /// <summary>Pauses the countdown, or lets it go on from where it was.</summary>
    public void Active(bool active)
    {
        isActive = active;
        isFinish = false;
    }

    public void SetCallTime(float callTime) => this.callTime = callTime;

    public float GetCurrentTime() => currTime;

    public void UpdateFrame(float fElapsed)
    {
        if (!isActive || isFinish) return;
        currTime += fElapsed;
        if (currTime < callTime) return;
        currTime = callTime;
        isFinish = true;
    }
}
