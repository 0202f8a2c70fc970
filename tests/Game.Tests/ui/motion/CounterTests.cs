/*
 * Checks tweens and counters by letting time run and reading what they show half-way, at the end
 * and after the end. The tests share a label and the number of ends, which begin anew for each
 * test because the class is created again.
 */
namespace Felthaven.Game.Tests.Ui.Motion;

public sealed class CounterTests : GameTest
{
    readonly Label label = new();
    int ends;

    [Fact]
    public void A_finished_tween_may_be_started_again_by_its_own_callback()
    {
        ScaleTween tween = new() { Enabled = false };
        Stage.Add(tween);
        TweenUtils.Set(tween, new Vector3(0.1f), Vector3.One, 0.1f, Curve.Linear);
        Assert.Equal(0.1f, tween.Object.Scale.X);
        // Heard once, so the way back doesn't start a third run. The tween has to be disabled
        // before its callback runs, or it would switch off the run that the callback starts.
        tween.Finished.AddOnce(() =>
        {
            ends++;
            Assert.False(tween.Enabled);
            TweenUtils.ReverseTweenScalePlay(tween, Curve.Linear);
        });
        Run(0.12);
        Assert.True(tween.Enabled);
        Run(0.12);
        Assert.Equal((1, 0.1f, false), (ends, tween.Object.Scale.X, tween.Enabled));
    }

    [Theory]
    [InlineData(50, "125", "150")]
    [InlineData(-3, "99", "97")]
    public void A_label_counts_evenly_and_tells_the_end_after_its_delay(int increase, string half, string whole)
    {
        LableCounter counter = new() { targetLable = label, endDelayTime = 0.5f };
        Stage.Add(counter);
        Run(0.02);
        counter.EndLableCountEvent += () => ends++;
        // Counts from 100 by the increase within a second, then waits 0.5 seconds to tell the end.
        // With -3 the middle is about 98.5, shown as 99.
        counter.SetCount(100, increase, 1f, isdelay: true);
        Run(0.02);
        Assert.Equal("100", label.Text);
        Run(0.5);
        Assert.Equal(half, label.Text);
        Run(0.6);
        // About 1.1 seconds in, the number is final but the delay still runs, so no end may have
        // been told.
        Assert.Equal((whole, 0), (label.Text, ends));
        Run(0.5);
        Assert.Equal((1, LableCountProcess.Idle), (ends, counter.process));
    }

    [Fact]
    public void Scores_wait_in_line_until_the_first_count_has_ended()
    {
        TweenCount count = new() { Duration = 0.1f, Enabled = false, With = [label] };
        Stage.Add(count);
        count.OnCompleteEvent += () => ends++;
        count.Init();
        // The numbers are the values to count to, not amounts to add: 100 and then 250 end at 250.
        // While the tween is disabled both wait and the label stays at 0.
        count.AddCount(100);
        count.AddCount(250);
        Run(0.5);
        Assert.Equal("0", label.Text);

        count.Enabled = true;
        Run(0.5);
        Assert.Equal(("250", 3), (label.Text, ends));
        count.AddCount(-5);
        Run(0.06);
        Assert.InRange(int.Parse(label.Text, System.Globalization.CultureInfo.InvariantCulture), 1, 249);
        Run(0.1);
        Assert.Equal("-5", label.Text);
    }

    [Fact]
    public void A_bar_runs_full_for_each_level_and_then_shows_the_rest()
    {
        (ProgressBar bar, ProgressBar behind) = (new(), new());
        (BarValueTween tween, BarValueTween behindTween) = (new() { Enabled = false }, new() { Enabled = false });
        Stage.Add(new SceneObject { Components = [bar, tween] });
        Stage.Add(new SceneObject { Components = [behind, behindTween] });
        TweenSliderVP slider = new()
        {
            currSlider = bar,
            currTweenSlider = tween,
            prevSlider = behind,
            prevTweenSlider = behindTween,
            curr_fromValue = 0.5f,
            LoopCount = 2,
        };
        Stage.Add(slider);
        slider.SetLoop();
        slider.SetSlider(0f, 0.1f, 0f, 0.1f);
        Run(0.2);
        // The first round is on its way from 0.5 to full, with the bar behind already full. The
        // ranges leave room for the frames.
        Assert.InRange(bar.Value, 0.85f, 0.95f);
        Assert.Equal(1f, behind.Value);
        Run(0.2);
        // Lower than before, so the second round has begun from empty.
        Assert.InRange(bar.Value, 0.15f, 0.4f);
        Run(1);
        Assert.Equal((0.5f, 0.6f, false), (bar.Value, behind.Value, slider.IsLoop));
    }
}
