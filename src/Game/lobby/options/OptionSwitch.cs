namespace Felthaven.Game.Lobby.Options;

/// <summary>A switch on cloth that says in words whether it is on.</summary>
sealed class OptionSwitch : Widget
{
    const float RollTime = 0.14f;
    const float Edge = 26f;

    static readonly PlaneStyle onPlane = new() { Radius = PlaneStyle.Round, Face = Palette.GoodLight };
    static readonly PlaneStyle offPlane = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0 };

    readonly Toggle toggle = new();
    readonly Sprite ball = new("UI_BALL_00", 42, 42);
    readonly Label word = new("", TextStyles.Money);
    float way;
    bool? said;

    public OptionSwitch()
    {
        Size = (124, 52);
        With = [new HitArea(), toggle];
        Children = [word, ball];
    }

    public Action<bool>? Changed
    {
        set => toggle.WhenChanged = value;
    }

    /// <summary>Called when the switch shows a new state, so that its row can change its look as well.</summary>
    public Action<bool>? Said { get; init; }

    /// <summary>Sets the switch without its animation, for when the menu opens.</summary>
    public void Show(bool on)
    {
        toggle.Value = on;
        way = on ? 1f : 0f;
        said = null;
    }

    protected override void OnMotion()
    {
        if (said != toggle.Value) Speak(toggle.Value);
        float goal = toggle.Value ? 1f : 0f;
        if (way != goal) way = Math.Clamp(way + (goal * 2f - 1f) * Clock.RealDelta / RollTime, 0f, 1f);
    }

    protected override void OnLayout()
    {
        float place = Curve.EaseInOut.At(way);
        ball.At = new Vector2(float.Lerp(Area.Left + Edge, Area.Right - Edge, place), Area.Centre.Y);
        ball.Alpha = float.Lerp(0.7f, 1f, place);
        word.At = new Vector2(Area.Centre.X + (toggle.Value ? -20f : 20f), Area.Centre.Y);
    }

    void Speak(bool on)
    {
        said = on;
        word.Text = Texts.Get(on ? Say.SwitchedOn : Say.SwitchedOff);
        word.Colour = on ? Palette.Ink0 : Palette.Chalk;
        Said?.Invoke(on);
    }

    protected override void Paint(Canvas canvas)
    {
        if (way < 1f) canvas.Plane(offPlane, Area, Colour.Faded(0.55f));
        if (way > 0f) canvas.Plane(onPlane, Area, Colour.Faded(way));
    }
}
