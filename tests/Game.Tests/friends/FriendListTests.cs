/*
 * Checks which messages the friend menu sends to the server and what it does with invitations. The
 * tests drive the FriendMenuModel singleton directly or pass it a server message through Hear,
 * then read the recorded requests by type. In the first test the order matters: the list goes out,
 * the server answers, and the second request is judged by what that answer changed.
 */
using Felthaven.Game.Friends;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Friends;

public sealed class FriendListTests : StateTest
{
    /// <summary>Friends are sent in pages of fifty. If they exactly fill several pages, an empty one follows.</summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(50, "50")]
    [InlineData(100, "50 50 0")]
    [InlineData(120, "50 50 20")]
    public void The_server_hears_once_who_the_players_friends_in_the_network_are(int friends, string pages)
    {
        State.KAppFriendsRawData.AddRange(Enumerable.Range(1000, friends).Select(static number => $"{number}"));
        FriendMenuModel.Instant.RequestKakaoFriendData();
        // Removing empty entries makes the page of a player without friends count as 0; a plain
        // split of an empty text would give 1.
        Assert.Equal(pages, string.Join(' ', Requests<rq_facebook_friend_list>().Select(static page =>
            page.userIDList.Split(',', StringSplitOptions.RemoveEmptyEntries).Length)));
        // Indexes start at 0 and have no gaps, so 120 friends give 0, 1 and 2.
        Assert.Equal(
            Enumerable.Range(0, pages.Split(' ').Length), Requests<rq_facebook_friend_list>().Select(static page => page.pageIndex));
        Assert.Equal(0, Request<rq_facebook_friend_list_end>().noUpdate);

        Hear(new rs_facebook_friend_list
        {
            userSerial = [5],
            facebookID = [5],
            nickName = ["Mika"],
            profile = [""],
            location = [1],
            grade = [101],
            lv = [1],
            score = [0],
            lastBattleTime = [0],
            elapsePresentTime = [90_000],
        });
        Asked();
        FriendMenuModel.Instant.RequestKakaoFriendData();
        // Once the server has answered, another request sends no pages, just the end message with
        // noUpdate at 1.
        Assert.Empty(Requests<rq_facebook_friend_list>());
        Assert.Equal(1, Request<rq_facebook_friend_list_end>().noUpdate);
    }

    [Fact]
    public void Nobody_is_disturbed_while_the_reels_turn()
    {
        SlotMachineModel.Instant.isBlockInput = true;
        Hear(new rs_pvp_invited { userSerial = [5, 6], nickname = ["Mika", "Otto"], battleStage = [1101, 1102] });
        // The list pattern demands exactly one reply, although the message names two inviters.
        Assert.True(Requests<rq_pvp_accept>() is [{ result: 0, partnerSerial: Me }]);
        Assert.Empty(FriendMenuModel.Instant.News);
    }
}
