/*
 * Plays with the gallery's pages through a simulated hand and checks how the widgets answer. Open
 * brings up a page and returns the hand, which each test disposes of. Widgets are then found on
 * the stage by type or pressed by their text, and one test measures what a page allocates while
 * nobody touches it.
 */
using Felthaven.Game.Places;
using Felthaven.Game.Places.Gallery;

namespace Felthaven.Game.Tests.Places;

/// <summary>The gallery holds every widget and piece, so playing with it plays with all of them.</summary>
public sealed class GalleryTests : GameTest
{
    [Theory]
    [InlineData("gallery")]
    [InlineData("gallery-lists")]
    [InlineData("gallery-cards")]
    [InlineData("gallery-popups")]
    [InlineData("gallery-text")]
    public void A_page_that_stands_still_allocates_nothing(string page)
    {
        using Hand hand = Open(page);
        // Opening a page allocates, so it gets two seconds to come to rest before the measured
        // second begins.
        hand.Run(2);
        Assert.Equal(0, Allocations.Of(() => hand.Run(1)));
    }

    [Fact]
    public void Tabs_switches_sliders_and_fields_respond_to_the_player()
    {
        using Hand hand = Open("gallery");
        Tabs tabs = Stage.Find<Tabs>()!;
        hand.Press("Requests");
        Assert.Equal(1, tabs.Index);

        Switch first = Stage.Find<Switch>()!;
        hand.PressAt(Hand.OnScreen(first, first.Area.Centre));
        Assert.False(first.Value);

        SliderRail slider = Stage.Find<SliderRail>()!;
        Vector2 ball = Hand.OnScreen(slider.Bar.Thumb!);
        // The drag goes 600 to the right, far enough to reach the end of the rail, where the value
        // is exactly 1.
        hand.Drag(ball, ball + new Vector2(600, 0));
        Assert.Equal(1f, slider.Value);

        hand.Press("Nickname");
        hand.Type("Zola");
        Assert.True(hand.Sees("Zola"));
    }

    [Fact]
    public void A_player_chooses_writes_and_turns_the_page()
    {
        using Hand hand = Open("gallery-lists");
        hand.Press("English");
        hand.Press("Español");
        Assert.True(hand.Sees("Español"));
        // A language that wasn't chosen is out of sight, so the choice has also closed the list.
        Assert.False(hand.Sees("Português"));

        hand.Press("Say something");
        hand.Type("Hello [b]");
        hand.Hit(Key.Enter);
        Assert.True(hand.Sees("Hello"));

        hand.Press("4");
        // Single throws unless exactly one row is chosen, so this also checks that pressing "4"
        // has chosen one.
        Vector2 row = Hand.OnScreen(Stage.FindAll<PlainRow>().Single(row => row.IsChosen));
        // A distance of 300 in a tenth of a second is a flick, and the second that follows lets
        // the list run on until the chosen row is no longer found.
        hand.Drag(row, row + new Vector2(0, 300), seconds: 0.1);
        hand.Run(1);
        Assert.DoesNotContain(Stage.FindAll<PlainRow>(), row => row.IsChosen);

        hand.Press("Close");
        hand.Until("the cards show", () => hand.Sees("3-Cushion"), seconds: 1);
    }

    static Hand Open(string page)
    {
        OpenPlace(page);
        Hand hand = new();
        hand.Run(0.1);
        return hand;
    }
}
