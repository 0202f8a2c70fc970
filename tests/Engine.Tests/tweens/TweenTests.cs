/*
 * Checks when tweens write their value, when they switch off, and the shape of their curves. The
 * tween tests put components on a stage object, let time pass with Run and read the object's
 * position or scale; the curve test calls Curve.At directly.
 */
using System.Numerics;
using Felthaven.Engine.Tweens;

namespace Felthaven.Engine.Tests.Tweens;

public sealed class TweenTests : StageTest
{
    [Fact]
    public void Reset_writes_the_start_at_once_and_the_end_switches_off_before_the_handlers_run()
    {
        PositionTween tween = new() { From = new(1, 0, 0), To = new(3, 0, 0), Duration = 0.2f, Enabled = false };
        SceneObject moved = Stage.Add(tween);
        List<string> heard = [];
        tween.Finished.AddOnce(() =>
        {
            heard.Add($"off {!tween.Enabled} at {moved.Position.X}");
            // Restarting here works only if the tween has switched itself off before: switching
            // off afterwards would stop the new run. The handler runs once, so the second run ends
            // for good.
            tween.Reset();
            tween.PlayForward();
        });
        tween.Reset();
        Assert.Equal(1f, moved.Position.X);
        Run(1);
        Assert.Equal(1f, moved.Position.X);

        tween.PlayForward();
        Run(0.1);
        Assert.Equal(2f, moved.Position.X, 0.15f);
        Run(0.12);
        Assert.Equal(["off True at 3"], heard);
        Run(0.3);
        Assert.Equal(3f, moved.Position.X);
        Assert.False(tween.Enabled);
    }

    [Fact]
    public void A_delayed_tween_doesnt_change_the_value_before_it_begins()
    {
        ScaleTween first = new() { To = new(2, 2, 2), Duration = 0.2f };
        // The first ends at 0.2 and this one runs from 0.4 to 0.5, so the checks at 0.3 and 0.6
        // fall between them and after both.
        ScaleTween second = new() { From = new(2, 2, 2), To = new(5, 5, 5), Delay = 0.4f, Duration = 0.1f };
        SceneObject scaled = Stage.Add(new SceneObject { Components = [first, second] });
        Run(0.3);
        Assert.Equal(2f, scaled.Scale.X);
        Run(0.3);
        Assert.Equal(5f, scaled.Scale.X);
    }

    /// <summary>
    /// The eases follow a sine: EaseIn at 0.5 is 1 - cos(45°) = 0.29289. BounceOut mirrors
    /// BounceIn, so at 5/11 it is 1 - 0.75 = 0.25.
    /// </summary>
    [Theory]
    [InlineData(Curve.Linear, 0.25f, 0.25f)]
    [InlineData(Curve.EaseIn, 0.5f, 0.29289f)]
    [InlineData(Curve.EaseOut, 0.5f, 0.70711f)]
    [InlineData(Curve.EaseInOut, 0.25f, 0.14645f)]
    [InlineData(Curve.BounceIn, 4f / 11f, 1f)]
    [InlineData(Curve.BounceIn, 6f / 11f, 0.75f)]
    [InlineData(Curve.BounceOut, 5f / 11f, 0.25f)]
    public void Curves_pass_their_known_points(Curve curve, float time, float way)
    {
        Assert.Equal(way, curve.At(time), 3);
        Assert.Equal((0f, 1f), (curve.At(0f), curve.At(1f)));
    }
}
