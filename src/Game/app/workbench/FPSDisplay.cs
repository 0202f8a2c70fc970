/*
 * Counts frames all the time, but changes the number only once per second of real time, to the
 * mean since the last change.
 */
namespace Felthaven.Game.App.Workbench;

/// <summary>The frame rate as a small number at the upper edge.</summary>
public sealed class FPSDisplay : Component
{
    const float updateInterval = 1f;

    readonly Label label = new("", Overlays.Letters) { Pivot = Pivot.TopLeft, Writing = { Outline = 2f } };
    FrameRate rate;
    float timeLeft = updateInterval;

    public FPSDisplay() => Children = [label];

    protected override void OnFrame()
    {
        timeLeft -= Clock.RealDelta;
        rate.Count();
        if (timeLeft > 0f) return;
        timeLeft = updateInterval;
        // The cast cuts the fraction off, so 59.9 reads 59.
        label.Text = $"{(int)(rate.Take() ?? 0f)}";
    }
}
