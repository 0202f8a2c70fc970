using System.Numerics;
using System.Text;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>
/// Lets the player write one line, or a few. It listens while its object is the selected one. Being selected marks the whole
/// text, so that writing replaces it; a further click sets the caret, a double click marks a word. While Shift is held, keys and clicks that move the
/// caret mark a part, as dragging the mouse does. While Ctrl is held, keys move and erase by words. Ctrl+A marks everything; Ctrl+C, X and V copy, cut and
/// paste.
/// </summary>
public sealed class TextInput : Component, ITouched
{
    string value = "";
    string defaultText = "";
    bool focused;
    int first;

    /// <summary>What lies between this place and the caret is marked.</summary>
    int anchor;

    /// <summary>What Ctrl+Z brings back, the newest on top.</summary>
    Stack<(string Value, int Caret)> former = [];

    /// <summary>How the last change has left the field. Letters that are written or erased one after the other are one change.</summary>
    (int Caret, bool IsWritten) changed;

    HeldKeys keys = new();

    /// <summary>Setting it runs the change handlers at once.</summary>
    public string Value
    {
        get => value;
        set
        {
            string next = Shorten(value ?? "");
            if (next == this.value) return;
            (anchor, Caret) = Marked ? (0, next.Length) : (Math.Min(anchor, next.Length), Math.Min(Caret, next.Length));
            this.value = next;
            ShowText();
            WhenChanged?.Invoke(next);
        }
    }

    /// <summary>Stands in the field while it is empty and not selected.</summary>
    public string DefaultText
    {
        get => defaultText;
        set
        {
            (defaultText, DefaultKey) = (value, null);
            ShowText();
        }
    }

    /// <summary>The default text by its key; looked up when the field is first shown, unless another text was set since.</summary>
    public string? DefaultKey { get; set; }

    /// <summary>Most characters; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Shows the value. As long as none is set, the first label below the object.</summary>
    public Label? Label { get; set; }

    /// <summary>Units that a single line may take; of a longer text, the part around the caret is shown. 0: all of it.</summary>
    public float Room { get; set; }

    /// <summary>
    /// Most lines. With more than one, the label's own line width breaks the text, and what would need another line can't be written.
    /// </summary>
    public int Lines { get; set; } = 1;

    /// <summary>Whether the player writes in this field. Code can set it, too.</summary>
    public bool Focused
    {
        get => focused;
        set
        {
            if (value) Pointer.Select(Object);
            else if (focused) Pointer.Select(null);
        }
    }

    /// <summary>Characters before the caret.</summary>
    public int Caret { get; private set; }

    /// <summary>The whole text is marked: the next letter replaces it.</summary>
    public bool Marked => value.Length > 0 && Mark == (0, value.Length);

    /// <summary>Whether at least a part of the text is marked.</summary>
    public bool HasMark => anchor != Caret;

    /// <summary>How many characters stand before the marked part, and before its end.</summary>
    (int From, int To) Mark => (Math.Min(anchor, Caret), Math.Max(anchor, Caret));

    /// <summary>From the label's left edge to the caret, in units.</summary>
    public float CaretPlace => Label is { } label && value.Length > 0 ? label.Writing.CaretAt(Caret - first) : 0f;

    /// <summary>The line in which the caret stands, from 0.</summary>
    public int CaretLine => Label is { } label && value.Length > 0 ? label.Writing.LineOf(Caret - first) : 0;

    /// <summary>Where the marked part begins and ends in a line, in units from the label's left edge.</summary>
    public (float Left, float Right) MarkIn(int line) => Label?.Writing.PartIn(line, Mark.From - first, Mark.To - first) ?? default;

    /// <summary>Set when the object is built, and kept by copies.</summary>
    public Action<string>? WhenChanged { get; set; }

    /// <summary>Called when Enter is pressed.</summary>
    public Action<string>? WhenSubmitted { get; set; }

    public event Action<bool>? Selected;

    /// <summary>Unmarks the text, so that writing adds to it.</summary>
    public void MoveToEnd() => MoveCaret(value.Length);

    void ITouched.OnSelect(bool selected)
    {
        focused = selected;
        (anchor, Caret) = (selected ? 0 : value.Length, value.Length);
        former = [];
        ShowText();
        Selected?.Invoke(selected);
    }

    /// <summary>The click that selects the field leaves the text marked: it isn't focused yet when that click begins.</summary>
    void ITouched.OnPress(bool down)
    {
        if (!down || !focused) return;
        SetCaretAtPointer(Keys.IsShiftDown);
        if (!Pointer.IsSecondPress) return;
        MoveCaret(WordStart(Caret));
        MoveCaret(WordEnd(Caret), marks: true);
    }

    void ITouched.OnDrag(Vector2 delta)
    {
        if (focused) SetCaretAtPointer(marks: true);
    }

    protected internal override void OnCreated()
    {
        keys = new HeldKeys();
        focused = false;
        Label ??= Object.Below<Label>(inactiveToo: true);
        if (Label != null) Label.Writing.Markup = false;
        ShowText();
    }

    protected internal override void OnEnabled()
    {
        if (!string.IsNullOrEmpty(DefaultKey)) DefaultText = Label.Texts(DefaultKey);
    }

    protected internal override void OnDisabled()
    {
        if (!focused) return;
        Pointer.Select(null);
        // The pointer tells a disabled field nothing, so that it would still be focused when it is switched on again.
        ((ITouched)this).OnSelect(false);
    }

    protected internal override void OnFrame()
    {
        if (!focused) return;
        foreach (Rune letter in Keys.Typed.EnumerateRunes())
        {
            if (!Rune.IsControl(letter)) Write(letter.ToString());
        }

        // Letters with Ctrl write nothing. If something was written in this frame, Ctrl was up again by then.
        if (Keys.WithControl && Keys.Typed == "") UseClipboard();
        bool marks = Keys.WithShift;
        for (int i = keys.Strikes(Key.Backspace); i > 0; i--) Erase(Back, Caret);
        for (int i = keys.Strikes(Key.Delete); i > 0; i--) Erase(Caret, Ahead);
        for (int i = keys.Strikes(Key.Left); i > 0; i--) MoveCaret(HasMark && !marks ? Mark.From : Back, marks);
        for (int i = keys.Strikes(Key.Right); i > 0; i--) MoveCaret(HasMark && !marks ? Mark.To : Ahead, marks);
        if (Lines > 1 && keys.Strikes(Key.Up) > 0) SetCaretAt(CaretPlace, CaretLine - 1, marks);
        if (Lines > 1 && keys.Strikes(Key.Down) > 0) SetCaretAt(CaretPlace, CaretLine + 1, marks);
        if (Keys.WentDown(Key.Home)) MoveCaret(LineStart, marks);
        if (Keys.WentDown(Key.End)) MoveCaret(LineEnd, marks);
        if (Keys.WentDown(Key.Enter)) WhenSubmitted?.Invoke(value);
    }

    void UseClipboard()
    {
        if (Keys.WentDown(Key.A))
        {
            MoveCaret(0);
            MoveCaret(value.Length, marks: true);
        }

        if (HasMark && (Keys.WentDown(Key.C) || Keys.WentDown(Key.X))) Stage.Clipboard.Text = value[Mark.From..Mark.To];
        if (HasMark && Keys.WentDown(Key.X)) Erase(Mark.From, Mark.To);
        if (Keys.WentDown(Key.V)) Paste(Stage.Clipboard.Text);
        if (!Keys.WentDown(Key.Z) || !former.TryPop(out (string Value, int Caret) last)) return;
        Value = last.Value;
        MoveCaret(Math.Min(last.Caret, value.Length));
        changed = default;
    }

    /// <summary>Writes a text up to the first letter that has no room. Line breaks at its ends are left out, others become blanks.</summary>
    void Paste(string text)
    {
        foreach (Rune letter in text.Trim('\r', '\n').ReplaceLineEndings(" ").EnumerateRunes())
        {
            if (!Rune.IsControl(letter) && !Write(letter.ToString())) return;
        }
    }

    /// <returns>False if there is no room for the letter.</returns>
    bool Write(string letter)
    {
        if (HasMark) Erase(Mark.From, Mark.To);
        else Remember(isWritten: true);
        if (Limit > 0 && value.Length + letter.Length > Limit) return false;
        int next = Caret + letter.Length;
        string written = value.Insert(Caret, letter);
        if (!HasRoomFor(written)) return false;
        // The change handlers may set another value, and the caret has to fit that one.
        anchor = Caret = next;
        Value = written;
        MoveCaret(Math.Min(Caret, value.Length));
        changed = (Caret, true);
        return true;
    }

    void Erase(int from, int to)
    {
        if (HasMark) (from, to) = Mark;
        if (from >= to) return;
        Remember(isWritten: false);
        anchor = Caret = from;
        Value = value.Remove(from, to - from);
        MoveCaret(Math.Min(Caret, value.Length));
        changed = (Caret, false);
    }

    void Remember(bool isWritten)
    {
        if (HasMark || changed != (Caret, isWritten)) former.Push((value, Caret));
    }

    void MoveCaret(int to, bool marks = false)
    {
        Caret = to;
        if (!marks) anchor = to;
        ShowText();
    }

    void SetCaretAtPointer(bool marks)
    {
        if (Label != null && Pointer.PlaceIn(Label.Object) is { } place)
            SetCaretAt(place.X - Label.Area.Left, (int)((Label.Area.Top - place.Y) / Label.Writing.Height * Label.Writing.LineCount), marks);
    }

    void SetCaretAt(float x, int line, bool marks)
    {
        if (Label == null) return;
        line = Math.Clamp(line, 0, Math.Max(0, Label.Writing.LineCount - 1));
        int best = -1;
        for (int i = first; i <= value.Length; i = i == value.Length ? i + 1 : After(i))
        {
            if (Label.Writing.LineOf(i - first) == line && (best < 0 || MathF.Abs(Place(i) - x) < MathF.Abs(Place(best) - x))) best = i;
        }

        MoveCaret(Math.Max(first, best), marks);

        float Place(int position) => Label!.Writing.CaretAt(position - first);
    }

    bool HasRoomFor(string text)
    {
        if (Lines == 1 || Label == null) return true;
        Label.Text = text;
        bool fits = Label.Writing.LineCount <= Lines;
        Label.Text = value;
        return fits;
    }

    int LineStart
    {
        get
        {
            int start = Lines == 1 ? 0 : Caret;
            while (start > 0 && Label?.Writing.LineOf(Before(start)) == CaretLine) start = Before(start);
            return start;
        }
    }

    int LineEnd
    {
        get
        {
            int end = Lines == 1 ? value.Length : Caret;
            while (end < value.Length && Label?.Writing.LineOf(After(end)) == CaretLine) end = After(end);
            return end;
        }
    }

    /// <summary>Where a key leads to the left: a letter on, or a word while Ctrl is held.</summary>
    int Back => Keys.WithControl ? WordStart(Before(Caret)) : Before(Caret);

    int Ahead => Keys.WithControl ? WordEnd(After(Caret)) : After(Caret);

    int WordStart(int place) => value.AsSpan(0, place).LastIndexOf(' ') + 1;

    int WordEnd(int place) => value.IndexOf(' ', place) is >= 0 and int end ? end : value.Length;

    /// <summary>Letters outside the basic plane take two characters, which belong together.</summary>
    int Before(int caret) => Math.Max(0, caret > 1 && char.IsLowSurrogate(value[caret - 1]) ? caret - 2 : caret - 1);

    int After(int caret) => Math.Min(value.Length, caret + 1 < value.Length && char.IsHighSurrogate(value[caret]) ? caret + 2 : caret + 1);

    string Shorten(string text)
    {
        if (Limit <= 0 || text.Length <= Limit) return text;
        int end = char.IsHighSurrogate(text[Limit - 1]) ? Limit - 1 : Limit;
        return text[..end];
    }

    void ShowText()
    {
        if (Label == null) return;
        int before = first;
        first = 0;
        if (value.Length == 0)
        {
            Label.Text = focused ? "" : DefaultText;
            return;
        }

        Label.Text = value;
        if (Lines > 1 || Room <= 0f || Label.Writing.Width <= Room) return;
        // The text only moves if the caret would leave the field, or if an erased end would leave a part of it empty.
        if (focused) first = Math.Min(before, Caret);
        while (first > 0 && Label.Writing.WidthOf(Before(first), value.Length) <= Room) first = Before(first);
        while (focused && Label.Writing.WidthOf(first, Caret) > Room) first = After(first);
        int end = value.Length;
        while (end > first && Label.Writing.WidthOf(first, end) > Room) end = Before(end);
        Label.Text = value[first..end];
    }
}
