/*
 * Checks how TextLayout measures, breaks and orders text. Most tests build a layout, change one of
 * its properties and read sizes or positions again, so they also show that a change takes effect
 * at once. Expected widths mostly come from a second layout or an earlier measurement rather than
 * from fixed numbers, which keeps them independent of the font's exact sizes.
 */
using System.Reflection;
using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Tests.Drawing;

public sealed class TextLayoutTests
{
    /// <summary>
    /// In the last row nothing is a mark: x is no known tag, G is no hexadecimal digit and the last
    /// bracket is never closed.
    /// </summary>
    [Theory]
    [InlineData("[FFC42E]Win[-] 200", "Win 200")]
    [InlineData("[b]Bold[/b] and [url=http://x.y]link[/url]", "Bold and link")]
    [InlineData("[x] plays [GG0000] [ab", "[x] plays [GG0000] [ab")]
    public void Formatting_marks_in_a_text_are_hidden_and_other_brackets_are_shown(string text, string shown)
    {
        TextLayout layout = new(text);

        // Markup is off at first, so the marks show. Switching it on changes PlainText, while Text
        // keeps what was written.
        Assert.Equal(text, layout.PlainText);
        layout.Markup = true;
        Assert.Equal(shown, layout.PlainText);
        Assert.Equal(text, layout.Text);
    }

    [Fact]
    public void A_new_text_is_measured_at_once()
    {
        TextLayout layout = new("Clubs", 34, Weight.Bold);
        float before = layout.Width;
        layout.Text = "Clubs and friends";

        // 96 units is how wide the design pictures (docs/look.md) show this title.
        Assert.InRange(before, 94, 98);
        // The width was already read once, so a stale measurement would fail here.
        Assert.True(layout.Width > 2 * before);
        Assert.Equal(1, layout.LineCount);
    }

    [Fact]
    public void Lines_break_at_the_fixed_width()
    {
        TextLayout layout = new("Your place in the club battle goes to the next player.", 18) { BoxWidth = 260 };

        Assert.Equal(2, layout.LineCount);
        Assert.InRange(layout.Width, 200, 260);
        // The empty line between the words counts, too.
        layout.Text = "One\n\nTwo";
        Assert.Equal(3, layout.LineCount);

        // The no-break spaces tie the four parts together, so the only place to break is before
        // them. The tolerance of 6 leaves room for the space at the end of the line.
        const string Together = "2d\u00A023h\u00A032min\u00A047s";
        layout.Text = $"Time left until it goes: {Together}";
        Assert.Equal(2, layout.LineCount);
        Assert.Equal(new TextLayout("Time left until it goes: ", 18).Width, layout.Width, 6f);

        // The digits of an amount stay on one line.
        (layout.Text, layout.BoxWidth) = ("No ball: 1 250", new TextLayout("No ball: 1", 18).Width + 2);
        // The box has room for the 1, yet it moves down with the 250, so the first line is only as
        // wide as the words before the amount.
        Assert.Equal(new TextLayout("No ball: ", 18).Width, layout.Width, 6f);
    }

    /// <summary>The last words once stood in the first line.</summary>
    [Fact]
    public void Hebrew_text_goes_on_in_the_next_line()
    {
        TextLayout layout = new("שלום שלום שלום", 18);
        float whole = layout.Width;
        // Two of the three words fit into 80 % of the width. They take the characters 0 to 8, the
        // space at 9 stays with them, and the third word starts the next line at 10.
        layout.BoxWidth = 0.8f * whole;

        Assert.Equal((0, 0, 1), (layout.LineOf(0), layout.LineOf(9), layout.LineOf(10)));
        // The text runs from right to left, so the first word of each line must touch the right
        // edge.
        Assert.Equal(layout.PartIn(0, 0, 4).Right, layout.Width, 0.01f);
        Assert.Equal(layout.CaretAt(10), layout.PartIn(1, 10, 14).Right);
        layout.BoxWidth = 0;
        // A width of 0 means no limit: all is on one line again, and the caret before the first
        // letter stands at the far right.
        Assert.Equal((1, whole), (layout.LineCount, layout.CaretAt(0)));

        (layout.Text, layout.BoxWidth) = ("שלום שלום 12 שלום", new TextLayout("שלום שלום", 18).Width + 1);
        // The number opens the second line, so it belongs at the right edge although its digits
        // run from left to right.
        Assert.Equal(layout.PartIn(1, 10, 12).Right, layout.PartIn(1, 10, 17).Right);
    }

    /// <summary>
    /// א and ב are written in this order, and so are the Arabic digits \u0661, \u0662 and \u0663. Brackets that go to the left are drawn
    /// the other way round.
    /// </summary>
    [Theory]
    [InlineData("\u05D0, 10:30 \u05D1?", "?\u05D1 10:30 ,\u05D0")]
    [InlineData("\u05D0 #1, 50% $5", "$5 50% ,#1 \u05D0")]
    [InlineData("\u0643 50%", "%50 \u0643")]
    [InlineData("Yes, \u05D0\u05D1 12, no", "Yes, \u05D1\u05D0 12, no")]
    [InlineData("\u0643 \u0661\u0662:\u0663 \u0643 \u0661\u066C\u0662", "\u0661\u066C\u0662 \u0643 \u0661\u0662:\u0663 \u0643")]
    [InlineData("Yes \u0643 \u0661\u0662:\u0663", "Yes \u0643 \u0661\u0662:\u0663")]
    [InlineData("\u05D0 \u05D1 5\u20AA", "5\u20AA \u05D1 \u05D0")]
    [InlineData("\u0643 7-4", "4-7 \u0643")]
    [InlineData("\u05D0 GG 5%, \u05D1 x2!", "!x2 \u05D1 ,GG 5% \u05D0")]
    [InlineData("\u05D0 has won \u05D1", "\u05D0 has won \u05D1")]
    [InlineData("Yes (\u05D0) \u05D1", "Yes \u05D1 )\u05D0(")]
    public void Punctuation_and_numbers_stay_between_their_Hebrew_or_Arabic_words(string text, string fromTheLeft)
    {
        TextLayout layout = new(text, 18);

        // Sorting the characters by their left edges gives the order in which they appear on the
        // screen. For "7-4" after an Arabic letter the 4 comes out first, as the whole line goes
        // to the left.
        Assert.Equal(
            fromTheLeft,
            string.Concat(Enumerable.Range(0, text.Length).OrderBy(i => layout.PartIn(0, i, i + 1).Left).Select(i => text[i])));
    }

    [Fact]
    public void Centred_text_leaves_no_last_word_alone_on_its_line()
    {
        TextLayout layout = new("Foul: a break sends four balls to the cushions", 14) { BoxWidth = 268 };
        // Read while the text is centred, before the alignment changes below.
        float even = layout.Width;

        Assert.Equal(2, layout.LineCount);
        layout.Align = Align.Left;
        Assert.Equal(2, layout.LineCount);
        // Left-aligned, the first line takes as many words as fit. Centred, the same two lines are
        // evened out, so the widest has at most 70 % of that width, but no less than half, as the
        // words still need two lines.
        Assert.InRange(even, layout.Width / 2, layout.Width * 0.7f);
    }

    [Fact]
    public void A_long_comment_shrinks_into_its_box_and_a_short_one_does_not()
    {
        TextLayout layout = new("Good shot", 20) { Sizing = TextSizing.Shrink, BoxWidth = 190, BoxHeight = 24 };
        Assert.Equal(20, layout.SizeInUse);

        layout.Text = "What a wonderful shot over three cushions";
        // The text shrinks no further than needed: it still fills nearly the whole box of 190. The
        // extra 0.1 allows for rounding.
        Assert.InRange(layout.Width, 180, 190.1f);
    }

    [Fact]
    public void A_running_number_keeps_its_width()
    {
        // A 1 is narrower than an 8 in many fonts, so without EvenDigits a running clock would
        // change its width with each tick.
        TextLayout ones = new("1:11:11", 30) { EvenDigits = true }, eights = new("8:88:88", 30) { EvenDigits = true };

        Assert.Equal(ones.Width, eights.Width, 0.01f);
    }

    [Fact]
    public void A_new_font_also_changes_existing_texts()
    {
        TextLayout layout = new("Clubs 한", 34, Weight.Thin);
        float before = layout.Width;
        try
        {
            // The layout has been measured with the old font, so the new one must make it measure
            // again.
            Fonts.Global = FontFile.Decode(FirstFontOfPackage());
            Assert.True(layout.Width > before + 5);
        }
        finally
        {
            // The font is shared by the whole process; left in place, it would change the widths
            // in other tests.
            Fonts.Global = null;
        }

        Assert.Equal(before, layout.Width);
        // Bytes that are no font give null instead of an exception.
        Assert.Null(FontFile.Decode([1, 2, 3]));
    }

    /// <summary>
    /// Returns a bold font. It is found by the bytes with which every TrueType file begins; the files that follow it do no harm.
    /// </summary>
    static ReadOnlySpan<byte> FirstFontOfPackage()
    {
        using BinaryReader package = new(Assembly.Load("Avalonia.Fonts.Inter").GetManifestResourceStream("!AvaloniaResources")!);
        package.BaseStream.Position = package.ReadInt32() + sizeof(int);
        // The package starts with the length of its index, and the files follow: an index of 100
        // bytes puts them at 104, after the four bytes of the length. ReadBytes is asked for more
        // than is left and returns just the rest.
        byte[] files = package.ReadBytes((int)package.BaseStream.Length);
        return files.AsSpan(files.AsSpan().IndexOf((ReadOnlySpan<byte>)[0, 1, 0, 0, 0]));
    }
}
