namespace Felthaven.Game.Ui.Pieces;

/// <summary>A well to write in. <code>view.Nickname = new InputField("Nickname") { Limit = 12 }</code></summary>
public sealed class InputField : Widget
{
    const float Side = 16f;
    const float CaretOverLetters = 5f;
    const float Blink = 0.9f;

    static readonly TextStyle written = new(17, Weight.Medium, Palette.Chalk);

    readonly Label label;
    float sinceMove;
    int caretBefore;

    public InputField(string defaultText = "", int width = 178)
    {
        Name = defaultText;
        With = [new HitArea(), new DragHelper(), Input = new TextInput { DefaultText = defaultText }];
        Children = [label = new Label("", written) { Pivot = Pivot.Left }];
        Input.Label = label;
        Size = (width, 48);
    }

    public TextInput Input { get; }

    /// <summary>What is left free before the text.</summary>
    public float Indent { get; set; } = Side;

    public TextStyle Letters
    {
        set => label.Style = value;
    }

    public string Value
    {
        get => Input.Value;
        set => Input.Value = value;
    }

    public int Limit
    {
        get => Input.Limit;
        set => Input.Limit = value;
    }

    public Action<string>? Changed
    {
        set => Input.WhenChanged = value;
    }

    /// <summary>Enter was pressed.</summary>
    public Action<string>? Submitted
    {
        set => Input.WhenSubmitted = value;
    }

    protected override void OnResized()
    {
        if (Input != null) Input.Room = Width - Indent - Side;
    }

    protected override void OnFrame()
    {
        sinceMove = Input.Caret == caretBefore ? sinceMove + Clock.RealDelta : 0f;
        caretBefore = Input.Caret;
    }

    protected override void OnLayout()
    {
        label.At = new Vector2(Area.Left + Indent, Area.Centre.Y);
        label.Colour = Input.Value.Length > 0 ? Palette.Chalk : Palette.QuietOnInk;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(Input.Focused ? Planes.ActiveInput : Planes.Input, area, Colour);
        if (!Input.Focused) return;
        float high = label.FontSize + CaretOverLetters, left = area.Left + Indent, bottom = area.Centre.Y - high / 2f;
        if (Input.Marked)
        {
            canvas.Box(new Rect(left - 2f, bottom, label.Width + 4f, high), Palette.Ink3);
            return;
        }

        Rect caret = new(left + Input.CaretPlace + 1f, bottom, 2.5f, high);
        if (sinceMove % Blink < Blink / 2f) canvas.Plane(Planes.White, caret, Palette.One);
    }
}
