using System.Numerics;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>
/// Lets the player write one line, or a few, while it has the focus. Getting the focus selects the whole text, so that writing replaces
/// it; a further click sets the caret, a double click selects a word, and dragging or Shift with a click selects a part.
/// <see cref="DraftKeys"/> has the keys.
/// </summary>
public sealed class TextInput : Component, ITouched
{
    readonly Draft draft;
    readonly DraftLabel shown;
    readonly DraftKeys keys;
    bool focused;

    public TextInput()
    {
        draft = new Draft { HasRoom = text => shown!.HasRoomFor(text), Changed = OnChange };
        shown = new DraftLabel { Draft = draft };
        keys = new DraftKeys { Draft = draft, Shown = shown };
    }

    /// <summary>Setting it runs the change handlers at once.</summary>
    public string Value
    {
        get => draft.Text;
        set => draft.Replace(value ?? "");
    }

    /// <summary>Stands in the field while it is empty and not selected.</summary>
    public string DefaultText
    {
        get;
        set
        {
            (field, DefaultKey) = (value, null);
            Show();
        }
    } = "";

    /// <summary>The default text by its key; looked up when the field is first shown, unless another text was set since.</summary>
    public string? DefaultKey { get; set; }

    /// <summary>Most characters; 0 for any number.</summary>
    public int Limit
    {
        get => draft.Limit;
        set => draft.Limit = value;
    }

    /// <summary>Shows the value. As long as none is set, the first label below the object.</summary>
    public Label? Label
    {
        get => shown.Label;
        set => shown.Label = value;
    }

    /// <summary>Units that a single line may take; of a longer text, the part around the caret is shown. 0: all of it.</summary>
    public float Room
    {
        get => shown.Room;
        set
        {
            shown.Room = value;
            Show();
        }
    }

    /// <summary>
    /// Most lines. With more than one, the label's own line width breaks the text, and what would need another line can't be written.
    /// </summary>
    public int Lines
    {
        get => shown.Lines;
        set => shown.Lines = value;
    }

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
    public int Caret => draft.Caret;

    /// <summary>The whole text is selected: the next letter replaces it.</summary>
    public bool IsAllSelected => draft.IsAllSelected;

    /// <summary>Whether at least a part of the text is selected.</summary>
    public bool HasSelection => draft.HasSelection;

    /// <summary>From the label's left edge to the caret, in units.</summary>
    public float CaretPlace => shown.CaretPlace;

    /// <summary>The line in which the caret stands, from 0.</summary>
    public int CaretLine => shown.CaretLine;

    /// <summary>Set when the object is built, and kept by copies.</summary>
    public Action<string>? WhenChanged { get; set; }

    /// <summary>Called when Enter is pressed.</summary>
    public Action<string>? WhenSubmitted { get; set; }

    public event Action<bool>? Selected;

    /// <summary>Where the selection begins and ends in a line, in units from the label's left edge.</summary>
    public (float Left, float Right) SelectionIn(int line) => shown.SelectionIn(line);

    /// <summary>Ends the selection, so that writing adds to the text.</summary>
    public void MoveToEnd() => draft.MoveCaret(Value.Length);

    void ITouched.OnSelect(bool selected)
    {
        focused = selected;
        Keys.Unfinished = "";
        draft.Forget();
        if (selected) draft.SelectAll();
        else MoveToEnd();
        Selected?.Invoke(selected);
    }

    /// <summary>The click that gives the field the focus leaves the text selected: it isn't focused yet when that click begins.</summary>
    void ITouched.OnPress(bool down)
    {
        if (!down || !focused) return;
        Keys.Unfinished = "";
        MoveToPointer(Keys.IsShiftDown);
        if (Pointer.IsSecondPress) draft.SelectWord();
    }

    void ITouched.OnDrag(Vector2 delta)
    {
        if (focused) MoveToPointer(selects: true);
    }

    protected internal override void OnCreated()
    {
        focused = false;
        Label ??= Object.GetInChildren<Label>(inactiveToo: true);
        Show();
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
        keys.Read();
        if (Keys.WentDown(Key.Enter)) WhenSubmitted?.Invoke(Value);
    }

    void MoveToPointer(bool selects)
    {
        if (Label == null || Pointer.PlaceIn(Label.Object) is not { } place) return;
        int line = (int)((Label.Area.Top - place.Y) / Label.Writing.Height * Label.Writing.LineCount);
        draft.MoveCaret(shown.Nearest(place.X - Label.Area.Left, line), selects);
    }

    void OnChange(bool isText)
    {
        if (isText) WhenChanged?.Invoke(Value);
        // The handler may have made the letters smaller.
        Show();
    }

    void Show() => shown.Show(focused, focused ? "" : DefaultText);
}
