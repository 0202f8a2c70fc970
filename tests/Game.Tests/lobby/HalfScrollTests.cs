/*
 * Drives the lobby's sheet of small games with a simulated hand, and checks that its button and
 * Escape both close it, but not during the slide.
 */
namespace Felthaven.Game.Tests.Lobby;

public sealed class HalfScrollTests : GameTest
{
    [Fact]
    public void The_same_button_or_the_back_key_closes_the_sheet_but_not_while_it_slides()
    {
        using Hand hand = new();
        OpenPlace("half-scroll");
        hand.Until("its dock is there", () => hand.Find(Say.SmallGames) != null, 3);
        hand.Press(Say.SmallGames);
        // This press comes while the sheet slides open and must do nothing, or the sheet would be
        // gone below.
        hand.Press(Say.SmallGames);
        hand.Run(0.5);
        Assert.True(hand.Sees(Say.HiLoGame));
        hand.Press(Say.SmallGames);
        hand.Run(0.5);
        Assert.False(hand.Sees(Say.HiLoGame));

        hand.Press(Say.SmallGames);
        hand.Run(0.5);
        hand.Hit(Key.Escape);
        hand.Run(0.5);
        Assert.False(hand.Sees(Say.HiLoGame) || hand.Sees(Say.LeaveFelthaven));
        hand.Hit(Key.Escape);
        hand.Run(0.5);
        Assert.True(hand.Sees(Say.LeaveFelthaven));
    }
}
