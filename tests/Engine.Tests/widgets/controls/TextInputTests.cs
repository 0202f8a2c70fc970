/*
 * Drives a TextInput through simulated keys, mouse and input method and compares its value, its
 * caret and what its label shows. The constructor opens one field of at most 8 characters, and its
 * two callbacks write to a shared list that tells the order of changes and submissions. Tests that
 * need longer texts set the limit to 0, which lifts it. Places to click are computed from the
 * label's own measurements, so they don't depend on the width of the font's letters.
 */
using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Widgets.Controls;

namespace Felthaven.Engine.Tests.Widgets.Controls;

public sealed class TextInputTests : InterfaceTest
{
    /// <summary>
    /// With its pivot on the left, the label has its origin where the text begins, so a caret's
    /// distance can be used as an offset from it.
    /// </summary>
    readonly Label label = new("", 20) { Pivot = Pivot.Left, At = new(-100, 0) };
    /// <summary>
    /// A changed text is added as it is and a submitted one with "!" behind it, so both can be told
    /// apart.
    /// </summary>
    readonly List<string> heard = [];
    readonly TextInput input;

    public TextInputTests()
    {
        input = new TextInput
        {
            DefaultText = "Nickname",
            Limit = 8,
            WhenChanged = heard.Add,
            WhenSubmitted = text => heard.Add($"{text}!"),
        };
        Open(new Panel { Children = [new Slab { Name = "Field", Size = (240, 48), With = [new HitArea(), input], Children = [label] }] });
    }

    [Fact]
    public void The_first_click_selects_all_and_the_second_sets_the_caret()
    {
        input.Value = "Mika";
        Hand.Press("Field");
        Assert.True(input.IsAllSelected);
        Hand.Type("Ot");
        Assert.Equal("Ot", input.Value);
        Hand.Type("to");

        // One unit to the right of the place after "O", so that rounding can't put the caret
        // before it. From "Otto" the keys then make "Oxtto", "Oxto" and "Oxt".
        Hand.PressAt(Hand.OnScreen(label, new Vector2(label.Writing.CaretAt(1) + 1, 0)));
        Assert.Equal(1, input.Caret);
        Hand.Type("x");
        Hand.Hit(Key.Delete);
        Hand.Hit(Key.End);
        Hand.Hit(Key.Backspace);
        Assert.Equal("Oxt", input.Value);
        Hand.Hit(Key.Enter);
        Assert.Equal("Oxt!", heard[^1]);
    }

    [Fact]
    public void Ctrl_with_a_letter_copies_cuts_and_pastes_what_is_selected()
    {
        // The line break turns into one space and the tab is dropped, which gives "two lines😀";
        // the limit of 8 cuts that to "two line".
        Stage.Clipboard.Text = "two\r\nli\tnes😀\n";
        input.Focused = true;
        With(Key.LeftControl, Key.V);
        Assert.Equal("two line", input.Value);
        // Nothing is selected here, so copying must leave the clipboard as it was.
        With(Key.LeftControl, Key.C);
        Assert.EndsWith("😀\n", Stage.Clipboard.Text);

        Hand.Hit(Key.Home);
        With(Key.LeftShift, Key.Right, Key.Right, Key.Right);
        With(Key.RightControl, Key.X);
        Assert.Equal(("two", " line", 0), (Stage.Clipboard.Text, input.Value, input.Caret));
        With(Key.RightShift, Key.End);
        // With " line" selected, Left only drops the selection and goes to its start at 0, not a
        // letter back from its end.
        Hand.Hit(Key.Left);
        Assert.Equal((0, false), (input.Caret, input.HasSelection));
        // Pastes "two" before " line", selects and copies all of it, and pastes it over itself.
        // Without the selection the last paste would add to the text.
        With(Key.LeftControl, Key.V, Key.A, Key.C, Key.V);
        Assert.Equal(("two line", "two line"), (Stage.Clipboard.Text, input.Value));

        Hand.Hit(Key.Home);
        Keys.Report(Key.LeftShift, true);
        // A click with Shift held keeps the other end of the selection at 0, so Backspace erases
        // the three letters of "two".
        Hand.PressAt(Hand.OnScreen(label, new Vector2(label.Writing.CaretAt(3) + 1, 0)));
        Keys.Report(Key.LeftShift, false);
        Hand.Hit(Key.Backspace);
        Assert.Equal(" line", input.Value);
    }

    [Fact]
    public void The_mouse_selects_words_and_parts_and_with_Ctrl_keys_go_by_words()
    {
        input.Limit = 0;
        input.Value = "one two three";
        input.Focused = true;
        // Lies in the "w" of "two". The first press there sets the caret to 5, since the field
        // already has the focus, and the second one selects the word.
        Vector2 inTwo = Hand.OnScreen(label, new Vector2(label.Writing.CaretAt(5) + 1, 0));
        Hand.PressAt(inTwo);
        Assert.Equal((5, false), (input.Caret, input.HasSelection));
        Hand.PressAt(inTwo);
        Hand.Type("2");
        Assert.Equal("one 2 three", input.Value);

        // From the start of the label to place 4 the drag covers "one " with its space, so "1 "
        // replaces it exactly.
        Hand.Drag(Hand.OnScreen(label), Hand.OnScreen(label, new Vector2(label.Writing.CaretAt(4), 0)));
        Hand.Type("1 ");
        Assert.Equal("1 2 three", input.Value);

        Hand.Hit(Key.End);
        // In "1 2 three" the caret goes from 9 to 4 and then to 2, the beginnings of the words.
        With(Key.LeftControl, Key.Left, Key.Left);
        Assert.Equal(2, input.Caret);
        // Ctrl and Right stops at 3, behind the "2" and before the space. Erasing the word from
        // there leaves both spaces, and Ctrl and Delete then takes the second one along with
        // "three".
        With(Key.LeftControl, Key.Right, Key.Backspace);
        Assert.Equal("1  three", input.Value);
        With(Key.LeftControl, Key.Delete);
        Assert.Equal("1 ", input.Value);
    }

    [Fact]
    public void The_label_shows_value_default_text_or_nothing()
    {
        Assert.Equal("Nickname", label.Text);
        input.Focused = true;
        Assert.Equal("", label.Text);
        // Typed brackets must appear as letters and not act as markup.
        Hand.Type("[b]x");
        Assert.Equal("[b]x", label.Writing.PlainText);
        input.Focused = false;
        Hand.Type("unheard");
        Assert.Equal("[b]x", input.Value);
        input.Value = "";
        Assert.Equal("Nickname", label.Text);
        Assert.Equal("", heard[^1]);

        TextInput named = new() { DefaultKey = "70100001" };
        Label.Texts = static key => $"Text {key}";
        Open(new Panel { Children = [new Slab { With = [new HitArea(), named], Children = [new Label("", 20)] }] });
        // Texts is static and outlives this test, so it is set back before the assertion, which
        // might throw.
        Label.Texts = static key => key;
        Assert.Equal("Text 70100001", named.Label!.Text);
    }

    [Fact]
    public void A_field_that_is_hidden_loses_the_focus()
    {
        Hand.Press("Field");
        // Switching the parent off is enough to lose the focus, and switching it on again must not
        // return it: the default text shows and typing has no effect.
        label.Object.Parent!.On = false;
        label.Object.Parent.On = true;
        Assert.Equal("Nickname", label.Text);
        Hand.Type("unheard");
        Assert.Equal("", input.Value);
    }

    [Fact]
    public void The_limit_holds_for_typed_and_assigned_texts_and_never_splits_a_letter()
    {
        // The emoji takes two UTF-16 units, and 7 + 2 is more than 8, so it is left out whole.
        // When typed later it is refused again, while "8" still fits in the last place.
        input.Value = "0123456😀";
        Assert.Equal("0123456", input.Value);
        input.Focused = true;
        input.MoveToEnd();
        Hand.Type("😀89");
        Assert.Equal("01234568", input.Value);
        input.Value = "😀";
        Hand.Hit(Key.Backspace);
        Assert.Equal("", input.Value);
    }

    [Fact]
    public void A_text_wraps_and_stops_when_all_its_lines_are_full()
    {
        (input.Limit, input.Lines, label.LineWidth) = (0, 2, 100);
        input.Focused = true;
        Hand.Type("one two three four five six seven");
        Assert.Equal(2, label.Writing.LineCount);
        Assert.StartsWith("one two three four", input.Value, StringComparison.Ordinal);
        Assert.DoesNotContain("seven", input.Value, StringComparison.Ordinal);
        Assert.Equal(1, input.CaretLine);
        Hand.Hit(Key.Up);
        Assert.Equal(0, input.CaretLine);
        Assert.InRange(input.CaretPlace, 60, 100);
        Hand.Hit(Key.Home);
        Assert.Equal(0, input.Caret);
        Hand.Hit(Key.Down);
        Hand.Hit(Key.End);
        Assert.Equal(input.Value.Length, input.Caret);
        Hand.Hit(Key.Home);
        Assert.Equal((1, 0f), (input.CaretLine, input.CaretPlace));
        Hand.Hit(Key.End);
        // Spaces at the end of a line may run past its width, but the caret stops at the edge of
        // 100.
        Hand.Type(new string(' ', 99));
        Assert.Equal((1, 100f), (input.CaretLine, input.CaretPlace));
    }

    [Fact]
    public void Ctrl_Z_brings_back_what_was_overwritten_or_erased()
    {
        input.Value = "Mika";
        input.Focused = true;
        // Setting the focus has selected "Mika", so "O" overwrites it.
        Hand.Type("O");
        Hand.Type("tto");
        Hand.Hit(Key.Backspace);
        Hand.Hit(Key.Backspace);
        // Both strikes of Backspace count as one step, so a single undo turns "Ot" into "Otto".
        With(Key.LeftControl, Key.Z);
        Assert.Equal("Otto", input.Value);
        With(Key.LeftControl, Key.Z, Key.Z);
        Assert.Equal(("Mika", 4), (input.Value, input.Caret));

        // Not the whole line at once: nothing would bring it back.
        Hand.Type(" is");
        Stage.Clipboard.Text = "n";
        // The paste is a step of its own: undoing it takes back the "n" but leaves the typed "
        // is".
        With(Key.LeftControl, Key.V, Key.Z);
        Assert.Equal("Mika is", input.Value);
        With(Key.LeftControl, Key.Z);
        Assert.Equal("Mika", input.Value);
    }

    [Fact]
    public void A_Korean_syllable_is_shown_while_it_changes_and_stays_when_the_player_clicks_elsewhere()
    {
        input.Value = "Mika";
        input.Focused = true;
        // Each unfinished state takes the place of the one before and is reported as a change,
        // hence three entries after the assigned "Mika".
        Compose("", "ㅎ", "하", "한");
        Assert.Equal(("한", "ㅎ하한"), (input.Value, string.Concat(heard.Skip(1))));
        Compose("한", "ㄱ", "그", "");
        Assert.Equal(("한", false), (input.Value, input.HasSelection));
        Compose("", "ㄱ", "글");
        Compose("글", "");
        // One undo takes back both syllables and restores the text that the first one overwrote.
        With(Key.LeftControl, Key.Z);
        Assert.Equal("Mika", input.Value);

        Compose("", "한");
        // A click within the field finishes the syllable where it stands and moves the caret to 0.
        // The click at (1, 1) misses the field and finishes the next syllable in the same way.
        Hand.PressAt(Hand.OnScreen(label));
        Compose("", "글");
        Hand.PressAt(Vector2.One);
        Assert.Equal(("글Mika한", ""), (input.Value, Keys.Unfinished));
    }

    [Fact]
    public void A_held_key_strikes_again_after_a_wait()
    {
        input.Value = "12345678";
        input.Focused = true;
        // Drops the selection that came with the focus; otherwise the first strike would erase the
        // whole text.
        input.MoveToEnd();
        Keys.Report(Key.Backspace, true);
        // After 0.4 seconds only the press itself has counted. In the next 0.2 the held key must
        // erase at least two more letters.
        Run(0.4);
        Assert.Equal("1234567", input.Value);
        Run(0.2);
        Assert.InRange(input.Value.Length, 1, 5);
        Keys.Report(Key.Backspace, false);
    }

    [Fact]
    public void A_long_text_shows_the_part_around_the_caret()
    {
        input.Limit = 0;
        input.Room = 100;
        input.Focused = true;
        Hand.Type("the quick brown fox");
        Assert.EndsWith("fox", label.Text);
        Assert.InRange(label.Writing.Width, 50, 100);
        Assert.InRange(input.CaretPlace, 50, 100.5f);
        string shown = label.Text;
        // The click hits a part that is already visible, so the caret moves but the text must not
        // shift under the mouse.
        Hand.PressAt(Hand.OnScreen(label, new Vector2(30, 0)));
        Assert.Equal(shown, label.Text);
        Hand.Hit(Key.Home);
        Assert.StartsWith("the", label.Text);
        Assert.Equal(0, input.CaretPlace);
        // A smaller room must cut the shown part anew, without any change to the text or the
        // caret.
        input.Room = 60;
        Assert.InRange(label.Writing.Width, 30, 60);

        input.Value = "";
        Hand.Type(new string(' ', 99));
        Assert.InRange(input.CaretPlace, 50, 60.5f);
    }

    [Fact]
    public void A_long_text_whose_letters_shrink_is_shown_whole()
    {
        (input.Limit, input.Room) = (0, 100);
        // The callback changes the letters' size while the value is being set, so the fitting part
        // has to be measured after it. At size 5 all 19 characters fit into 100; at 20 they would
        // be cut.
        input.WhenChanged = text => label.FontSize = text.Length > 10 ? 5 : 20;
        input.Value = "the quick brown fox";
        Assert.Equal(input.Value, label.Text);
    }

    [Fact]
    public void Hebrew_is_written_leftward_and_what_follows_stands_on_its_right()
    {
        (input.Limit, input.Room) = (0, 100);
        input.Focused = true;
        Hand.Type("שלום");
        Assert.Equal(0, input.CaretPlace);
        With(Key.LeftShift, Key.Left);
        Assert.Equal(0, input.SelectionIn(0).Left);
        Hand.Hit(Key.Home);
        // The text begins on the right, so Home puts the caret at the full width and End at 0.
        Assert.Equal(label.Writing.Width, input.CaretPlace, 0.01);
        Hand.Hit(Key.End);
        Hand.Type(" ab");
        // Compares the right edge of the four Hebrew letters with the left edge of the space
        // behind them, which must touch.
        Assert.Equal(label.Writing.PartIn(0, 0, 4).Right, label.Writing.PartIn(0, 4, 5).Left);
        Hand.Type("שלום שלום שלום שלום");
        Assert.EndsWith("שלום", label.Text);
        Assert.InRange(label.Writing.Width, 50, 100);
    }

    /// <summary>Writes as an input method does: a finished text, and after it another one that changes from frame to frame.</summary>
    void Compose(string finished, params ReadOnlySpan<string> unfinished)
    {
        // Finished text comes before the next unfinished one, and each state gets time for a
        // frame, or the field would see only the last. An empty state ends the composition.
        Keys.Type(finished);
        foreach (string text in unfinished)
        {
            Keys.Unfinished = text;
            Run(0.02);
        }
    }

    /// <summary>
    /// The held key stays down through all strikes and is released only after them, so one call can
    /// make a whole chain of shortcuts.
    /// </summary>
    void With(Key held, params ReadOnlySpan<Key> struck)
    {
        Keys.Report(held, true);
        foreach (Key key in struck) Hand.Hit(key);
        Keys.Report(held, false);
    }
}
