namespace Felthaven.Game.News;

/// <summary>How long something still lasts, counted down at the lower left.</summary>
sealed class EndTime : Component
{
    readonly Label caption = new("", TextStyles.Detail) { Pivot = Pivot.Left, At = new(-528f, -256f) };
    readonly Label time = new("", TextStyles.Countdown with { Size = 24 }) { Pivot = Pivot.Left, At = new(-528f, -286f) };
    long shown = -1;

    public EndTime() => Children = [caption, time];

    /// <summary>When the event ends, by <see cref="ServerTime.CurrentTime"/>.</summary>
    public long Ends { get; set; }

    protected override void OnFrame()
    {
        long left = Ends - ServerTime.CurrentTime;
        if (left == shown) return;
        shown = left;
        // The sentence's gap for the time stays empty, since the time has a line of its own.
        caption.Text = Say.EndsIn("").Trim();
        time.Text = RemainingTime.ParseRemainingTime(Ends - ServerTime.CurrentTime);
    }
}
