/*
 * A button in the shape of a rail, whose ball shows the chosen strength. Weaken changes step,
 * writes the percentage and reports the new value through Changed, all at once. The ball follows
 * more slowly: OnMotion brings shown closer to step, and OnLayout places the ball by shown.
 */
namespace Felthaven.Game.Clubs.Chat;

/// <summary>
/// Sets the chat's opacity, from full down to a quarter. Each press goes on by one step, and after the last back to full.
/// </summary>
sealed class StrengthRail : Pressable
{
    const int Steps = 4, RailWidth = 68, BallSide = 26, EyeSide = 22;
    const float RailAt = 34f, TextAt = 126f, SlideTime = 0.14f;

    readonly Sprite ball = new("UI_BALL_00", BallSide, BallSide);
    readonly Sprite eye = new("icon_eye", EyeSide, EyeSide) { Colour = Palette.QuietOnInk };
    readonly Label percent = new("", TextStyles.Value with { Colour = Palette.QuietOnInk }) { Name = "Strength", Pivot = Pivot.Left };
    int step = Steps;
    /// <summary>
    /// Where the ball is now, in steps; it lies between two whole steps while the ball slides.
    /// </summary>
    float shown = Steps;

    public StrengthRail()
    {
        Size = (176, 40);
        Clicked = Weaken;
        Children = [eye, ball, percent];
        Write();
    }

    /// <summary>Gets the new opacity, from 0.25 to 1.</summary>
    public Action<float>? Changed { get; init; }

    protected override void OnMotion()
    {
        base.OnMotion();
        // The whole rail would take 0.14 seconds, so one step takes 0.035. The clamp keeps the
        // ball from overshooting.
        float way = Clock.RealDelta * Steps / SlideTime;
        shown += Math.Clamp(step - shown, -way, way);
    }

    protected override void OnLayout()
    {
        eye.At = new(Area.Left + EyeSide / 2f, Area.Centre.Y);
        ball.At = new(Area.Left + RailAt + RailWidth * (shown / Steps), Area.Centre.Y);
        percent.At = new(Area.Left + TextAt, Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(Planes.RailFill, new Rect(Area.Left + RailAt, Area.Centre.Y - 4f, RailWidth, 8f), Colour);
        for (int i = 1; i < Steps; i++)
            canvas.Sprite(
                "sight",
                Rect.Centred(new Vector2(Area.Left + RailAt + RailWidth * i / Steps, Area.Centre.Y), 7f, 7f),
                Palette.Ink2.Faded(Colour.Alpha));
    }

    void Weaken()
    {
        // Runs 4, 3, 2, 1 and then 4 again; 0 is left out, so the chat can't vanish.
        step = step > 1 ? step - 1 : Steps;
        Write();
        Changed?.Invoke(step / (float)Steps);
    }

    /// <summary>
    /// Multiplying first matters with whole numbers: 100 * 3 / 4 is 75, but 3 / 4 would be 0.
    /// </summary>
    void Write() => percent.Text = $"{100 * step / Steps}%";
}
