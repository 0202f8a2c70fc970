using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>
/// Shows a draft in a label: the whole text, or the part of a long line around the caret. Finds places in the text for those in the label.
/// </summary>
sealed class DraftLabel : ICopiedWithOwner
{
    /// <summary>Characters of the draft before the part that is shown.</summary>
    int first;

    public required Draft Draft { get; init; }

    public Label? Label { get; set; }

    /// <summary>Units that a single line may take; 0 for any number.</summary>
    public float Room { get; set; }

    public int Lines { get; set; } = 1;

    /// <summary>From the label's left edge to the caret, in units.</summary>
    public float CaretPlace => Label is { } label && Draft.Text.Length > 0 ? Inside(label.Writing.CaretAt(Draft.Caret - first)) : 0f;

    public int CaretLine => Label is { } label && Draft.Text.Length > 0 ? label.Writing.LineOf(Draft.Caret - first) : 0;

    /// <summary>Where the caret's line begins in the text.</summary>
    public int LineStart
    {
        get
        {
            int start = Lines == 1 ? 0 : Draft.Caret;
            while (start > 0 && Label?.Writing.LineOf(Draft.Before(start)) == CaretLine) start = Draft.Before(start);
            return start;
        }
    }

    public int LineEnd
    {
        get
        {
            int end = Lines == 1 ? Draft.Text.Length : Draft.Caret;
            while (end < Draft.Text.Length && Label?.Writing.LineOf(Draft.After(end)) == CaretLine) end = Draft.After(end);
            return end;
        }
    }

    public (float Left, float Right) SelectionIn(int line)
    {
        (float left, float right) = Label?.Writing.PartIn(line, Draft.Selection.From - first, Draft.Selection.To - first) ?? default;
        return (Inside(left), Inside(right));
    }

    /// <summary>The place in the text that is nearest to one in the label.</summary>
    /// <param name="x">Units from the label's left edge.</param>
    public int Nearest(float x, int line)
    {
        if (Label == null) return 0;
        line = Math.Clamp(line, 0, Math.Max(0, Label.Writing.LineCount - 1));
        int best = -1;
        for (int i = first; i <= Draft.Text.Length; i = i == Draft.Text.Length ? i + 1 : Draft.After(i))
        {
            if (Label.Writing.LineOf(i - first) == line && (best < 0 || Distance(i) < Distance(best))) best = i;
        }

        return Math.Max(first, best);

        float Distance(int place) => MathF.Abs(Label.Writing.CaretAt(place - first) - x);
    }

    /// <summary>Whether a text needs no more lines than there are.</summary>
    public bool HasRoomFor(string text)
    {
        if (Lines == 1 || Label == null) return true;
        string shown = Label.Text;
        Label.Text = text;
        bool fits = Label.Writing.LineCount <= Lines;
        Label.Text = shown;
        return fits;
    }

    /// <param name="isWriting">Keeps the caret in view; otherwise the text is shown from its beginning.</param>
    /// <param name="hint">Shown instead of an empty text.</param>
    public void Show(bool isWriting, string hint)
    {
        if (Label == null) return;
        string text = Draft.Text;
        Label.Text = text.Length > 0 ? text : hint;
        int before = first;
        first = 0;
        if (text.Length == 0 || Lines > 1 || Room <= 0f || Label.Writing.WidthOf(0, text.Length) <= Room) return;
        // The text only moves if the caret would leave the field, or if an erased end would leave a part of it empty.
        while (isWriting && first < Math.Min(before, Draft.Caret)) first = Draft.After(first);
        while (first > 0 && Label.Writing.WidthOf(Draft.Before(first), text.Length) <= Room) first = Draft.Before(first);
        while (isWriting && Label.Writing.WidthOf(first, Draft.Caret) > Room) first = Draft.After(first);
        int end = first;
        while (end < text.Length && Label.Writing.WidthOf(first, Draft.After(end)) <= Room) end = Draft.After(end);
        Label.Text = text[first..end];
    }

    /// <summary>Keeps a place inside the label: blanks at the end of a line don't break it, however many there are.</summary>
    float Inside(float place) => Label is { LineWidth: > 0f and var end } ? MathF.Min(place, end) : place;
}
