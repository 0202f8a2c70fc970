/*
 * Checks two things that advance with time, typed text and a picture animation, by letting a known
 * time run and looking at the result.
 */
namespace Felthaven.Game.Tests.Ui.Motion;

public sealed class TypingTests : GameTest
{
    [Fact]
    public void A_text_is_typed_at_its_pace_also_when_it_takes_the_place_of_another()
    {
        int finished = 0;
        Label label = new();
        UILabelSplitShow typing = new() { Interval = 0.1f };
        typing.OnFinished += () => finished++;
        label.With = [typing];
        Stage.Add(label);
        Run(0.1);
        typing.SetText("Who is that?");
        Run(0.3);
        typing.SetText("🎱 Otto");
        Run(0.22);
        // After 0.22 seconds at 0.1 per character two have to be there. The emoji counts as one,
        // though it takes two chars in a string.
        Assert.Equal("🎱 ", label.Text);
        typing.AllShow();
        Run(1);
        Assert.Equal(("🎱 Otto", 1), (label.Text, finished));
    }

    [Theory]
    [InlineData(true, "b c a b")]
    [InlineData(false, "b c c c")]
    public void An_animation_begins_again_after_its_last_picture_only_if_it_loops(bool loops, string shown)
    {
        Sprite sprite = new("a", 10, 10) { With = [new FXSpriteAnim { FrameTime = 0.1f, Loops = loops, Pictures = ["a", "b", "c"] }] };
        Stage.Add(sprite);
        // Moves the looks away from the changes of picture: they fall at 0.16, 0.26, 0.36 and 0.46
        // seconds.
        Run(0.06);
        List<string> seen = [];
        for (int i = 0; i < 4; i++)
        {
            Run(0.1);
            seen.Add(sprite.Picture);
        }

        Assert.Equal(shown, string.Join(' ', seen));
    }
}
