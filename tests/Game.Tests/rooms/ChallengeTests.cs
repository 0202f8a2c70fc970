/*
 * Plants a presence for friend 1 with the index of the game played last, then opens the area popup
 * for a challenge. The room list that follows must hold the expected room within two seconds.
 */
using Felthaven.Game.Friends;

namespace Felthaven.Game.Tests.Rooms;

public sealed class ChallengeTests : GameTest
{
    [Theory]
    [InlineData(1201, 1101)]
    [InlineData(5102, 1101)]
    [InlineData(4201, 4101)]
    [InlineData(2202, 2102)]
    public void A_challenge_shows_the_rooms_of_the_game_that_the_friend_played_last(int last, int shown)
    {
        OpenPlace("home");
        using Hand hand = new();
        hand.Run(1);
        FriendMenuModel.Instant.Presence[1] = new(default, last);
        FriendMenuModel.Instant.ChanllengeFriendUserSerial = 1;
        ReferenceManager.ShowFriendAreaSelectPopup();
        hand.Until("the rooms are there", () => hand.Find($"Room {shown}") != null, 2);
    }
}
