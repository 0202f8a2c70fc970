/*
 * Builds a pop-up from layers, with the table lowest, then the light, then the prize with its
 * shadow, and exposes its labels and button so that callers can change them. The tweens are
 * created disabled and wait for Present. That method hides the light and plays pop on the prize;
 * when pop finishes, it calls Shine, which shows the light and starts the tweens in shining.
 * Calling Present again replays the whole sequence.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A small table with the prize on its cloth; below it the reason, the amount and one button.
/// <code>new RewardFrame("gold_single", "Level 25 reached", "+5,000") { Clicked = view.Collect }</code>
/// </summary>
public sealed class RewardFrame : Widget
{
    const int PrizeSide = 176;
    const float PopTime = 0.12f;
    const float LeastPulse = 0.8f;

    static readonly Vector2 prizePlace = new(0, 118);

    readonly Sprite prize = new();
    readonly ScaleTween pop;
    readonly SceneObject light;
    readonly Tween[] shining;

    public RewardFrame(string prize = "", string reason = "", string amount = "", string button = Say.Ok)
    {
        Size = (448, 528);
        // A full turn in 40 seconds is 9 degrees a second; the tween below turns the near rays the
        // other way, at 360 / 60 = 6 degrees a second.
        RotationTween slow = new() { To = new(0f, 0f, -360f), Duration = 40f, Style = TweenStyle.Loop, Enabled = false };
        RotationTween quick = new() { To = new(0f, 0f, 360f), Duration = 60f, Style = TweenStyle.Loop, Enabled = false };
        ScaleTween pulse = new()
        {
            From = new(LeastPulse),
            Duration = 1.2f,
            Curve = Curve.EaseInOut,
            Style = TweenStyle.PingPong,
            Enabled = false,
        };
        shining = [slow, quick, pulse];
        Children =
        [
            new TableBed(Palette.EightBall, 408, 256) { At = new(0, 116) },
            light = new SceneObject("Light")
            {
                Position = new(prizePlace, 0f),
                On = false,
                Children =
                [
                    new SceneObject("Far") { Components = [slow], Children = [.. ChalkRays.Ring(12, 114f, 18)] },
                    new SceneObject("Near") { Components = [quick, pulse], Children = [.. ChalkRays.Ring(12, 108f, 8)] },
                ],
            },
            new SceneObject("Prize")
            {
                Position = new(prizePlace, 0f),
                Components = [pop = new ScaleTween { Enabled = false, WhenFinished = Shine }],
                Children = [new SpriteShadow(this.prize), this.prize],
            },
            Reason = new Label(reason, new TextStyle(22, Weight.SemiBold, Palette.QuietOnChalk))
            {
                At = new(0, -46),
                Sizing = TextSizing.Shrink,
                Size = (400, 30),
            },
            Amount = new Label(amount, TextStyles.Reward.OnChalk()) { At = new(0, -100), Sizing = TextSizing.Shrink, Size = (400, 72) },
            Kind = new Label("", TextStyles.Name.OnChalk()) { At = new(0, -146), Sizing = TextSizing.Shrink, Size = (400, 24) },
            Button = new MenuButton(button, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0, -204) },
        ];
        // The parameter hides the sprite field of the same name. Going through the property also
        // fits the first picture into its square.
        Prize = prize;
    }

    public string Prize
    {
        get => prize.Picture;
        set
        {
            prize.Picture = value;
            // Repeated for each new picture, so that a prize set later is fitted to 176 as well.
            prize.FitInto(PrizeSide);
        }
    }

    public Label Reason { get; }

    public Label Amount { get; }

    /// <summary>Names what the amount counts.</summary>
    public Label Kind { get; }

    public MenuButton Button { get; }

    public Action? Clicked
    {
        set => Button.Clicked = value;
    }

    /// <summary>The prize drops onto the cloth, and then a light turns around it.</summary>
    public void Present()
    {
        // On a second call the light is still on from the last time, and would shine while the
        // prize is dropping.
        light.On = false;
        TweenUtils.Set(pop, new Vector3(0.6f), Vector3.One, PopTime, Curve.EaseIn);
    }

    void Shine()
    {
        light.On = true;
        foreach (Tween turning in shining)
        {
            // Without the rewind, a repeated showing would start from wherever the tweens had got
            // to.
            turning.Reset();
            turning.PlayForward();
        }
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.PopUp, Area, Colour);
}
