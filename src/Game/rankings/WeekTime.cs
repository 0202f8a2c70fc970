/*
 * Shows a clock and the remaining time, centred together, and lays them out again only when the
 * time changes.
 */
namespace Felthaven.Game.Rankings;

/// <summary>How long the week of the rankings still lasts.</summary>
sealed class WeekTime : Component
{
    const int ClockSide = 22;
    const float Gap = 6f;

    readonly Sprite clock = new("special_time", ClockSide, ClockSide);
    readonly Label time;
    /// <summary>
    /// The time is never below 0, so -1 makes the first frame write it.
    /// </summary>
    long shown = -1;

    public WeekTime(Colour colour) =>
        Children = [clock, time = new Label("", TextStyles.Name with { EvenDigits = true }) { Colour = colour }];

    protected override void OnFrame()
    {
        long left = Math.Max(0, NetData.Instant.clientRankTime);
        if (left == shown) return;
        shown = left;
        time.Text = RemainingTime.ParseRemainingTime(left);
        // With a text 72 wide, half is 50: the clock is at -39 and the text at 14.
        float half = (time.Writing.Width + Gap + ClockSide) / 2f;
        clock.At = new(ClockSide / 2f - half, 0f);
        time.At = new(half - time.Writing.Width / 2f, 0f);
    }
}
