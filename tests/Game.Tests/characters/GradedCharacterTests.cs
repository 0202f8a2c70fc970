/*
 * Draws three characters in the place for graded characters and follows with a Hand what appears
 * and when. Drawn looks for the three places by name and tells which of them are filled.
 */
namespace Felthaven.Game.Tests.Characters;

public class GradedCharacterTests : GameTest
{
    /// <summary>Three characters are drawn, and the second one is missing in the tables.</summary>
    [Fact]
    public void An_unknown_character_is_left_out_and_a_character_of_high_grade_is_celebrated_first()
    {
        OpenPlace("character-grades");
        using Hand hand = new();
        hand.Until("three can be drawn", () => hand.Find("Draw") != null, seconds: 3);
        hand.Press("Draw");
        hand.Until("the third is celebrated", () => hand.Sees(Say.Collect), seconds: 3);
        // The third place stays empty while its character is celebrated, and fills once Collect
        // has been pressed. The second one stays empty to the end without holding up the others.
        Assert.Equal([true, false, false], Drawn());
        hand.Press(Say.Collect);
        hand.Until("the third is there", () => Drawn()[2], seconds: 3);
        Assert.Equal([true, false, true], Drawn());
    }

    static bool[] Drawn() => [.. Enumerable.Range(1, 3).Select(static place => Stage.Find($"Drawn {place}") != null)];
}
