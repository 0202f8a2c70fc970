namespace Felthaven.Game.Table.Cue;

/// <summary>An upright slider with a ball as its knob. A text explains what it changes, or which cue would unlock it.</summary>
sealed class CutShotSlider : Component
{
    const float MIN_SLIDE_VALUE = -80f;
    const float MAX_SLIDE_VALUE = 160f;

    /// <summary>How far the knob stands above the finger, which would otherwise cover it.</summary>
    const float ADJUST_SLIDE_VALUE = 32f;

    /// <summary>A longer explanation is broken into lines of this width.</summary>
    const float LongestLine = 350f;

    /// <summary>The middle of the table's lower rail.</summary>
    const float Rail = -224f;

    const float Middle = (MIN_SLIDE_VALUE + MAX_SLIDE_VALUE) / 2f;
    const int Travel = (int)(MAX_SLIDE_VALUE - MIN_SLIDE_VALUE);

    readonly Slab track = new(Planes.Rail, 10, Travel + 10) { Name = "Track", At = new Vector2(0f, Middle) };
    readonly Sprite knob = new("UI_BALL_00", 44, 44) { Name = "Knob" };
    readonly Label top = new("", TextStyles.Label) { At = new Vector2(0f, MAX_SLIDE_VALUE + 42f) };
    readonly Label bottom = new("", TextStyles.Label) { At = new Vector2(0f, MIN_SLIDE_VALUE - 42f) };
    readonly IconButton reset;
    readonly Label title = new("", TextStyles.Name) { Name = "Title", At = new Vector2(0f, MAX_SLIDE_VALUE + 74f) };
    readonly Label explanation = new("", TextStyles.Label.OnChalk());
    readonly Slab explanationPlane = new(Planes.Notice, 0, 56) { Name = "Explanation" };

    public CutShotSlider()
    {
        Name = "Cut and massé slider";
        HitArea area = new() { Area = Rect.Centred(new Vector2(0f, Middle - ADJUST_SLIDE_VALUE / 2f), 90f, Travel + 70f) };
        Children =
        [
            new InkPlane(96, 476) { At = new Vector2(0f, Middle - 10f), With = [new HitArea()] },
            title,
            track,
            new SceneObject("Slider touch") { Components = [area, new TouchListener { WhenPressed = OnPress, WhenDragged = OnDrag }] },
            knob,
            top,
            bottom,
            reset = new IconButton("icon_refresh")
            {
                Name = "Reset slider",
                At = new Vector2(0f, MIN_SLIDE_VALUE - 86f),
                Clicked = () => Reset?.Invoke(),
            },
            explanationPlane,
            explanation,
        ];
    }

    public Action<bool>? Touched { get; init; }

    public Func<bool>? Dragged { get; init; }

    public Action? Reset { get; init; }

    /// <summary>0 at the bottom, 1 at the top.</summary>
    public float Value
    {
        get;
        set
        {
            field = value;
            knob.At = new Vector2(0f, MIN_SLIDE_VALUE + value * Travel);
        }
    }

    public string Title
    {
        set => title.Text = value;
    }

    public (string Top, string Bottom) Ends
    {
        set => (top.Text, bottom.Text) = value;
    }

    public bool IsLocked
    {
        set
        {
            knob.Alpha = value ? 0.35f : 1f;
            reset.Usable = !value;
        }
    }

    public string Explanation
    {
        set
        {
            explanation.LineWidth = 0f;
            explanation.Text = value;
            if (explanation.Width > LongestLine) explanation.LineWidth = LongestLine;
            explanationPlane.Width = explanation.Width + 44;
            // The explanation lies on the table's lower rail, between the middle and the right pocket.
            float x = -136f - explanationPlane.Width / 2f;
            explanationPlane.At = new Vector2(x, Rail);
            explanation.At = new Vector2(x, Rail + 3f);
        }
    }

    public void FollowFinger()
    {
        if (Pointer.PlaceIn(Object) is not { } finger) return;
        Value = (Math.Clamp(finger.Y + ADJUST_SLIDE_VALUE, MIN_SLIDE_VALUE, MAX_SLIDE_VALUE) - MIN_SLIDE_VALUE) / Travel;
    }

    void OnPress(bool down) => Touched?.Invoke(down);

    void OnDrag(Vector2 delta) => Dragged?.Invoke();
}
