using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Friends;

/// <summary>Players can invite people by a link or through a social network. They are rewarded only when a newcomer names them.</summary>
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
    /// Only counts the invitation. The table FriendsInvite promises a reward for it, but this server can't ask the network whether the invited person
    /// exists, and anybody could earn money with invented ones.
    /// </summary>
    [Answers]
    public static void Count(Work work, rq_invite_facebook_friend _) =>
        work.Answer(new rs_invite_facebook_friend { inviteFacebookFriendCount = ++work.Player.Get<FriendBook>().Invited });
}
