using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Friends;

/// <summary>Players invite people from elsewhere, by links and in a social network. Who comes names them, and only that is thanked.</summary>
static class Invitations
{
    [Answers]
    public static void Tell(Work work, rq_invite_info _) => work.Answer(new rs_invite_info
    {
        inviteCount = work.Player.Account.Brought,
        maxInviteCount = Recommending.MostThanked,
        inviteRewardType = (int)ServerMoneyType.Gold,
        inviteRewardAmount = Recommending.Gift,
    });

    [Answers]
    public static void Link(Work work, rq_invite_link asked) => work.Answer(new rs_invite_link { result = 1, type = asked.type, invitelink = asked.invitelink });

    /// <summary>
    /// Nobody here can ask the network whether there is such a person, so it is only counted. Once somebody can, what the table FriendsInvite
    /// promises is paid here; until then anybody could make money of numbers.
    /// </summary>
    [Answers]
    public static void Count(Work work, rq_invite_facebook_friend _) =>
        work.Answer(new rs_invite_facebook_friend { inviteFacebookFriendCount = ++work.Player.Get<FriendBook>().Invited });
}
