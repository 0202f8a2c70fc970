namespace Felthaven.Game.Hud.Look;

/// <summary>
/// Chalk that drops from the rail, says one thing and goes. It is as wide as its text, takes no touches, and stands in the
/// half of the table where the cue ball isn't.
/// </summary>
public sealed class NoticeBanner : Widget
{
    const int High = 56;
    const float Drop = 40f;
    const float Above = 138f;
    const float Below = -226f;
    const float InTime = 0.22f;
    const float Stay = 1.2f;
    const float OutTime = 0.14f;
    const float ClearTime = 0.12f;
    const float IconRoom = 63f;
    const float End = 23f;
    const float CountdownRoom = 62f;

    readonly Sprite icon;
    readonly PositionTween comesIn = new() { Duration = InTime, Curve = Curve.EaseOut, Enabled = false };
    readonly PositionTween goesOut = new() { Delay = InTime + Stay, Duration = OutTime, Curve = Curve.EaseIn, Enabled = false };
    float rest = Above;
    float clear;

    public NoticeBanner()
    {
        Name = "PlayNotify";
        base.Height = High;
        With = [comesIn, goesOut];
        Children =
        [
            icon = new Sprite("UI_BALL_01", 31, 31),
            Text = new Label("", Letters.Item.OnChalk())
            {
                Name = "NotifyText",
                Pivot = Pivot.Left,
                FontSize = 24,
                Writing = { Markup = false },
            },
            Countdown = new SceneObject("PlayNotifyTime")
            {
                On = false,
                Children = [Tens = Digit("TimeSec1", -11f), Units = Digit("TimeSec2", 11f)],
            },
        ];
    }

    public Label Text { get; }

    /// <summary>How long one waits for a player who is away.</summary>
    public SceneObject Countdown { get; }
    public Sprite Tens { get; }
    public Sprite Units { get; }

    /// <summary>Bound to the end of the way out.</summary>
    public Action? Gone
    {
        set => goesOut.WhenFinished = value;
    }

    /// <summary>Somebody aims: what lies below has to be seen.</summary>
    public bool StepsAside { get; set; }

    public string Icon
    {
        set => icon.Picture = value;
    }

    /// <summary>Without an end it stays until somebody takes it away.</summary>
    public void Play(bool endless, bool ballIsAbove)
    {
        rest = ballIsAbove ? Below : Above;
        Vector3 here = new(0f, rest, 0f), away = new(0f, rest + (ballIsAbove ? -Drop : Drop), 0f);
        (comesIn.From, comesIn.To) = (away, here);
        (goesOut.From, goesOut.To) = (here, away);
        goesOut.Delay = endless ? 300f : InTime + Stay;
        comesIn.Reset();
        goesOut.Reset();
        comesIn.Enabled = goesOut.Enabled = true;
        Object.Position = away;
    }

    public override int Width
    {
        get => (int)MathF.Round(IconRoom + Text.Writing.Width + (Countdown.On ? CountdownRoom : 0f) + End);
        set { }
    }

    protected override void OnMotion() =>
        clear = Math.Clamp(clear + (StepsAside ? Clock.Delta : -Clock.Delta) / ClearTime, 0f, 1f);

    protected override void OnLayout()
    {
        Rect area = Area;
        float middle = area.Centre.Y + Ui.Look.Depth.L / 2f;
        icon.At = new Vector2(area.Left + 36f, middle);
        Text.At = new Vector2(area.Left + IconRoom, middle);
        Countdown.Position = new Vector3(area.Right - End - 24f, middle, 0f);
        Alpha = (1f - MathF.Min(1f, MathF.Abs(At.Y - rest) / Drop)) * (1f - 0.88f * clear);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Notice, Area, Colour);

    static Sprite Digit(string name, float x) => new("0", 22, 28) { Name = name, At = new(x, 0f), Colour = Palette.Ink0 };
}
