using System.Text;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>
/// What the keys do to a text that is being written. While Shift is held, keys that move the caret select what it passes.
/// </summary>
sealed class DraftKeys : ICopiedWithOwner
{
    readonly HeldKeys held = new();

    public required Draft Draft { get; init; }

    public required DraftLabel Shown { get; init; }

    /// <summary>Where a key leads to the left: a letter on, or a word while Ctrl is held.</summary>
    int Back => Keys.WithControl ? Draft.WordStart(Draft.Before(Draft.Caret)) : Draft.Before(Draft.Caret);

    int Ahead => Keys.WithControl ? Draft.WordEnd(Draft.After(Draft.Caret)) : Draft.After(Draft.Caret);

    /// <summary>Does what was typed and pressed in this frame.</summary>
    public void Read()
    {
        foreach (Rune letter in Keys.Typed.EnumerateRunes())
        {
            // Ctrl+Z takes back a word, not the whole line.
            if (letter.Value == ' ') Draft.EndStep();
            Write(letter);
        }

        if (Keys.Unfinished != Draft.Unfinished) Draft.Write(Keys.Unfinished, mayChange: true);
        // Letters with Ctrl write nothing. If something was written in this frame, Ctrl was up again by then.
        if (Keys.WithControl && Keys.Typed == "") UseShortcuts();
        bool selects = Keys.WithShift;
        for (int i = held.Strikes(Key.Backspace); i > 0; i--) Draft.Erase(Back);
        for (int i = held.Strikes(Key.Delete); i > 0; i--) Draft.Erase(Ahead);
        for (int i = held.Strikes(Key.Left); i > 0; i--) Draft.MoveCaret(LeavesSelection() ? Draft.Selection.From : Back, selects);
        for (int i = held.Strikes(Key.Right); i > 0; i--) Draft.MoveCaret(LeavesSelection() ? Draft.Selection.To : Ahead, selects);
        if (Shown.Lines > 1 && held.Strikes(Key.Up) > 0) Draft.MoveCaret(Shown.Nearest(Shown.CaretPlace, Shown.CaretLine - 1), selects);
        if (Shown.Lines > 1 && held.Strikes(Key.Down) > 0) Draft.MoveCaret(Shown.Nearest(Shown.CaretPlace, Shown.CaretLine + 1), selects);
        if (Keys.WentDown(Key.Home)) Draft.MoveCaret(Shown.LineStart, selects);
        if (Keys.WentDown(Key.End)) Draft.MoveCaret(Shown.LineEnd, selects);

        bool LeavesSelection() => Draft.HasSelection && !selects;
    }

    void UseShortcuts()
    {
        if (Keys.WentDown(Key.A)) Draft.SelectAll();
        if (Draft.HasSelection && (Keys.WentDown(Key.C) || Keys.WentDown(Key.X))) Stage.Clipboard.Text = Draft.SelectedText;
        if (Draft.HasSelection && Keys.WentDown(Key.X)) Draft.Erase(Draft.Caret);
        if (Keys.WentDown(Key.V)) Paste(Stage.Clipboard.Text);
        if (Keys.WentDown(Key.Z)) Draft.Undo();
    }

    /// <summary>
    /// Writes a text up to the first letter that has no room. Line breaks at its ends are left out, others become blanks.
    /// </summary>
    void Paste(string text)
    {
        Draft.EndStep();
        foreach (Rune letter in text.Trim('\r', '\n').ReplaceLineEndings(" ").EnumerateRunes())
        {
            if (!Write(letter)) break;
        }

        Draft.EndStep();
    }

    /// <returns>False if there is no room for the letter.</returns>
    bool Write(Rune letter) => Rune.IsControl(letter) || Draft.Write(letter.ToString());
}
