using System.Globalization;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>A text that is being written, with its caret, its selection and what Ctrl+Z brings back.</summary>
public sealed class Draft : ICopiedWithOwner
{
    /// <summary>The texts that <see cref="Undo"/> returns to, the newest last.</summary>
    readonly List<(string Text, int Caret)> former = [];

    /// <summary>What lies between this place and the caret is selected.</summary>
    int anchor;

    /// <summary>
    /// Where the last change has left the caret. Letters that are written or erased one after the other are taken back together.
    /// </summary>
    (int Caret, bool IsWritten)? last;

    /// <summary>Whether an input method may still change the selection. All its changes are taken back together.</summary>
    bool isUnfinished;

    public string Text { get; private set; } = "";

    /// <summary>Characters before the caret.</summary>
    public int Caret { get; private set; }

    /// <summary>Most characters; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Whether there is room to show a text.</summary>
    public Predicate<string> HasRoom { get; init; } = static _ => true;

    /// <summary>Called after each change. Gets whether the text is another one, not only the caret or the selection.</summary>
    public Action<bool> Changed { get; init; } = static _ => { };

    /// <summary>How many characters stand before the selection, and before its end.</summary>
    public (int From, int To) Selection => (Math.Min(anchor, Caret), Math.Max(anchor, Caret));

    public bool HasSelection => anchor != Caret;

    public bool IsAllSelected => Text.Length > 0 && Selection == (0, Text.Length);

    public string SelectedText => Text[Selection.From..Selection.To];

    /// <summary>What an input method has written last, as long as it may still change it.</summary>
    public string Unfinished => isUnfinished ? SelectedText : "";

    /// <summary>Sets another text, which can't be taken back.</summary>
    public void Replace(string text)
    {
        if (Limit > 0 && text.Length > Limit) text = text[..(char.IsHighSurrogate(text[Limit - 1]) ? Limit - 1 : Limit)];
        if (text == Text) return;
        (anchor, Caret) = (IsAllSelected ? 0 : text.Length, text.Length);
        Text = text;
        Forget();
        Changed(true);
    }

    /// <summary>Writes a letter at the caret, or in place of the selection.</summary>
    /// <param name="mayChange">Leaves the letter selected, so that the next one replaces it.</param>
    /// <returns>False if there is no room for it.</returns>
    public bool Write(string letter, bool mayChange = false)
    {
        (int from, int to) = Selection;
        string written = Text.Remove(from, to - from).Insert(from, letter);
        if ((Limit > 0 && written.Length > Limit) || !HasRoom(written)) return false;
        int end = from + letter.Length;
        Change(written, mayChange ? from : end, end, isWritten: true);
        return true;
    }

    /// <summary>Erases the selection; if there is none, what lies between the caret and this place.</summary>
    public void Erase(int place)
    {
        (int from, int to) = HasSelection ? Selection : (Math.Min(place, Caret), Math.Max(place, Caret));
        if (from < to) Change(Text.Remove(from, to - from), from, from, isWritten: false);
    }

    public void Undo()
    {
        if (former.Count == 0) return;
        (Text, Caret) = former[^1];
        anchor = Caret;
        former.RemoveAt(former.Count - 1);
        EndStep();
        Changed(true);
    }

    /// <summary>Lets nothing be taken back any more.</summary>
    public void Forget()
    {
        former.Clear();
        EndStep();
    }

    /// <summary>Lets <see cref="Undo"/> take back what is written next without what was written before.</summary>
    public void EndStep() => last = null;

    /// <param name="selects">Selects what the caret passes.</param>
    public void MoveCaret(int to, bool selects = false)
    {
        Caret = to;
        isUnfinished = false;
        if (!selects) anchor = to;
        Changed(false);
    }

    public void SelectAll() => SelectPart(0, Text.Length);

    public void SelectWord() => SelectPart(WordStart(Caret), WordEnd(Caret));

    /// <summary>The place a letter before this one. A letter may take several characters, as flags and some accented letters do.</summary>
    public int Before(int place)
    {
        int before = 0;
        for (int next = After(0); next < place; next = After(next)) before = next;
        return before;
    }

    public int After(int place) => place + StringInfo.GetNextTextElementLength(Text.AsSpan(place));

    public int WordStart(int place) => Text.AsSpan(0, place).LastIndexOf(' ') + 1;

    public int WordEnd(int place) => Text.IndexOf(' ', place) is >= 0 and int end ? end : Text.Length;

    void SelectPart(int from, int to)
    {
        anchor = from;
        MoveCaret(to, selects: true);
    }

    void Change(string text, int newAnchor, int caret, bool isWritten)
    {
        if ((HasSelection && !isUnfinished) || last != (Caret, isWritten)) former.Add((Text, Caret));
        (Text, anchor, Caret, last) = (text, newAnchor, caret, (caret, isWritten));
        isUnfinished = HasSelection;
        Changed(true);
    }
}
