namespace Felthaven.Game.Ui.Pieces;

/// <summary>A text field with one or more lines. <code>new InputField(Say.YourCode) { Limit = 24 }</code></summary>
public sealed class InputField : Widget
{
    const float Side = 16f;
    const float CaretOverLetters = 5f;
    const float Blink = 0.9f;

    /// <summary>For fields with several lines: space above the text, and height of a line.</summary>
    const float Above = 12f, LineStep = 16 * 1.44f;

    static readonly TextStyle written = new(17, Weight.Medium, Palette.Chalk),
        lines = new(16, Weight.Medium, Palette.Chalk, LineHeight: 1.44f);

    readonly Label label;

    /// <summary>Moves the list in which the field lies, unless the player writes: then dragging marks a part of the text.</summary>
    readonly DragHelper list = new();
    float sinceMove;
    int caretBefore;

    /// <param name="hint">A text or its key, shown while the field is empty and not in use.</param>
    /// <param name="lines">With more than one, the text breaks at the field's edge.</param>
    public InputField(string hint = "", int width = 178, int lines = 1)
    {
        Name = hint;
        With = [new HitArea(), list, Input = new TextInput { DefaultKey = hint }];
        Children = [label = new Label("", written) { Pivot = Pivot.Left }];
        Input.Label = label;
        if ((Input.Lines = lines) > 1) (label.Style, label.Pivot) = (InputField.lines, Pivot.TopLeft);
        Size = (width, lines == 1 ? 48 : (int)MathF.Ceiling(2 * Above + lines * LineStep));
    }

    public TextInput Input { get; }

    /// <summary>Free space before the text.</summary>
    public float Indent { get; set; } = Side;

    /// <summary>Whether the field lies on a pop-up. A light edge wouldn't show there, so only the caret marks the active field.</summary>
    public bool IsOnChalk { get; init; }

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

    /// <summary>Called when Enter is pressed.</summary>
    public Action<string>? Submitted
    {
        set => Input.WhenSubmitted = value;
    }

    protected override void OnResized()
    {
        if (Input == null) return;
        Input.Room = Width - Indent - Side;
        if (Input.Lines > 1) label.LineWidth = Input.Room;
    }

    protected override void OnFrame()
    {
        sinceMove = Input.Caret == caretBefore ? sinceMove + Clock.RealDelta : 0f;
        caretBefore = Input.Caret;
        list.Enabled = !Input.Focused;
    }

    protected override void OnLayout()
    {
        label.At = new Vector2(Area.Left + Indent, Input.Lines > 1 ? Area.Top - Above : Area.Centre.Y);
        label.Colour = Input.Value.Length > 0 ? Palette.Chalk : Palette.QuietOnInk;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(Input.Focused && !IsOnChalk ? Planes.ActiveInput : Planes.Input, area, Colour);
        if (!Input.Focused) return;
        float high = label.FontSize + CaretOverLetters, left = area.Left + Indent;
        for (int line = 0; Input.HasSelection && line < label.Writing.LineCount; line++)
        {
            (float from, float to) = Input.SelectionIn(line);
            if (to > from) canvas.Box(new Rect(left + from - 2f, Bottom(line), to - from + 4f, high), Palette.Ink3);
        }

        if (!Input.HasSelection && sinceMove % Blink < Blink / 2f)
            canvas.Box(new Rect(MathF.Round(left + Input.CaretPlace) + 1f, Bottom(Input.CaretLine), 3f, high), Palette.One);

        float Bottom(int line) => (Input.Lines > 1 ? area.Top - Above - (line + 0.5f) * LineStep : area.Centre.Y) - high / 2f;
    }
}
