/*
 * Checks what Draft keeps of a text, its caret, its selection and its undo steps, without a stage
 * or a widget. xUnit makes a new instance for each case, so a test starts with an empty draft of
 * at most 5 characters.
 */
using Felthaven.Engine.Widgets.Controls;

namespace Felthaven.Engine.Tests.Widgets.Controls;

public sealed class DraftTests
{
    readonly Draft draft = new() { Limit = 5 };

    [Fact]
    public void Undo_skips_letters_that_had_no_room()
    {
        Write("Mika");
        draft.MoveCaret(0);
        // "Mika" and "!" fill the 5 places, so "?" and "." are refused and must leave no undo
        // step: a single Undo takes back "!" and the caret.
        Write("!?.");
        Assert.Equal("!Mika", draft.Text);
        draft.Undo();
        Assert.Equal(("Mika", 0), (draft.Text, draft.Caret));
    }

    [Fact]
    public void What_is_erased_after_an_undo_comes_back_too()
    {
        Write("ab");
        draft.MoveCaret(0);
        draft.Erase(1);
        draft.Undo();
        draft.Erase(1);
        Assert.Equal("b", draft.Text);
        draft.Undo();
        Assert.Equal("ab", draft.Text);
    }

    /// <summary>A chat line that was sent would come back otherwise.</summary>
    [Fact]
    public void Undo_does_not_reach_behind_a_text_that_code_has_set()
    {
        Write("sent");
        draft.Replace("");
        draft.Undo();
        Assert.Equal("", draft.Text);
    }

    [Fact]
    public void A_letter_without_room_does_not_erase_what_is_selected()
    {
        Write("Mikas");
        // Selects the "s". Replacing it would need 4 + 2 = 6 UTF-16 units, one more than the
        // limit.
        draft.MoveCaret(4, selects: true);
        Assert.False(draft.Write("😀"));
        Assert.Equal(("Mikas", "s"), (draft.Text, draft.SelectedText));
    }

    [Theory]
    [InlineData("\U0001F1EB\U0001F1EE")]
    [InlineData("\U0001F468\u200D\U0001F467")]
    [InlineData("e\u0301")]
    public void A_flag_a_family_and_a_letter_with_an_accent_are_erased_whole(string letter)
    {
        draft.Replace($"a{letter}");
        draft.Erase(draft.Before(draft.Caret));
        Assert.Equal("a", draft.Text);
    }

    [Fact]
    public void After_a_text_that_code_has_set_the_player_writes_on_at_its_end()
    {
        draft.Replace("Mik");
        Write("a");
        Assert.Equal("Mika", draft.Text);
    }

    /// <summary>
    /// Strikes the letters singly, which would split a surrogate pair; the emoji above is therefore
    /// written whole.
    /// </summary>
    void Write(string text)
    {
        foreach (char letter in text) draft.Write(letter.ToString());
    }
}
