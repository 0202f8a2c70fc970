// Dormant until a bar has to show that several levels are gained at once.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Fills a bar up to a value, over a second bar that shows what it was or will be. When several levels are gained at once, the bar first
/// fills completely once for each.
/// </summary>
public sealed class TweenSliderVP : Component
{
    const float RestCurrent = 0.5f;
    const float RestPrevious = 0.6f;

    public ProgressBar? currSlider { get; set; }

    public BarValueTween? currTweenSlider { get; set; }

    public ProgressBar? prevSlider { get; set; }

    public BarValueTween? prevTweenSlider { get; set; }

    /// <summary>Seconds to fill a whole bar.</summary>
    public float Duration_Time { get; set; } = 0.5f;

    public float curr_fromValue { get; set; }

    public float curr_toValue { get; set; }

    public float prev_fromValue { get; set; }

    public float prev_toValue { get; set; }

    public int LoopCount { get; set; }

    public int LoopIndex { get; private set; }

    public bool IsLoop { get; private set; }

    public void StartSlider() => SetSlider(curr_fromValue, curr_toValue, prev_fromValue, prev_toValue);

    /// <summary>Ignored while the bar fills for gained levels.</summary>
    public void SetSlider(float curr_from, float curr_to, float prev_from, float prev_to)
    {
        if (IsLoop) return;
        Start_currSlider(curr_from, curr_to);
        Start_prevSlider(prev_from, prev_to);
    }

    public void Start_currSlider(float from, float to)
    {
        if (currSlider != null) Start(currTweenSlider, from, to, to - from);
    }

    /// <summary>
    /// Takes as long as the other bar from <see cref="curr_fromValue"/> to <see cref="curr_toValue"/>, so that both arrive together.
    /// </summary>
    public void Start_prevSlider(float from, float to)
    {
        if (prevSlider != null) Start(prevTweenSlider, from, to, curr_toValue - curr_fromValue);
    }

    /// <summary>Fills the bar completely <see cref="LoopCount"/> times, one after the other.</summary>
    public void SetLoop()
    {
        IsLoop = true;
        StepLoop();
    }

    public void EndLoop()
    {
        (curr_fromValue, curr_toValue, prev_fromValue, prev_toValue) = (0f, RestCurrent, 0f, RestPrevious);
        IsLoop = false;
        LoopIndex = 0;
        StartSlider();
    }

    void StepLoop()
    {
        if (LoopIndex >= LoopCount)
        {
            EndLoop();
            return;
        }

        Start_currSlider(LoopIndex == 0 ? curr_fromValue : 0f, 1f);
        LoopIndex++;
        prevSlider?.Value = 1f;
        currTweenSlider?.Finished.AddOnce(StepLoop);
    }

    void Start(BarValueTween? tween, float from, float to, float share)
    {
        if (tween == null) return;
        (tween.From, tween.To, tween.Duration) = (from, to, share * Duration_Time);
        tween.Reset();
        tween.PlayForward();
    }
}
