// Dormant until a label has to count up to its new number; most just show it.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>Counts a label from one number to another: <c>counter.SetCount(100, 50, time: 1f)</c> ends at 150.</summary>
public sealed class LableCounter : Component
{
    float countTime;

    public Label? targetLable { get; set; }

    public int currValue { get; set; }

    public int increaseValue { get; set; }

    public int targetValue { get; private set; }

    public float playTime { get; set; } = 1f;

    public float endDelayTime { get; set; } = 0.5f;

    /// <summary>Whether the end is only reported after <see cref="endDelayTime"/>.</summary>
    public bool delayOn { get; set; }

    public LableCountProcess process { get; private set; }

    public bool startCount => process != LableCountProcess.Idle;

    public event Action? EndLableCountEvent;

    /// <summary>Counts from 0.</summary>
    public void SetCount(int increase, float time = 1f, float? endtime = null, bool isdelay = false) =>
        SetCount(0, increase, time, endtime, isdelay);

    /// <summary>Without an <paramref name="endtime"/>, <see cref="endDelayTime"/> stays as it is.</summary>
    public void SetCount(int curr, int increase, float time = 1f, float? endtime = null, bool isdelay = false)
    {
        currValue = curr;
        increaseValue = increase;
        playTime = time;
        endDelayTime = endtime ?? endDelayTime;
        delayOn = isdelay;
        StartCount();
    }

    public void StartCount()
    {
        targetValue = currValue + increaseValue;
        countTime = 0f;
        process = LableCountProcess.Count;
    }

    public void CallEventEnd()
    {
        process = LableCountProcess.Idle;
        EndLableCountEvent?.Invoke();
    }

    protected override void OnFrame()
    {
        if (process == LableCountProcess.Idle) return;
        bool counting = process == LableCountProcess.Count;
        if (countTime < (counting ? playTime : endDelayTime))
        {
            if (counting) Show(currValue + (int)(countTime / playTime * increaseValue));
            countTime += Clock.Delta;
            return;
        }

        countTime = 0f;
        if (counting) Show(targetValue);
        if (counting && delayOn) process = LableCountProcess.Result;
        else CallEventEnd();
    }

    void Show(int number) => targetLable?.Text = number.ToString(CultureInfo.InvariantCulture);
}
