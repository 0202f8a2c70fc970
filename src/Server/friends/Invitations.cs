using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Friends;

/// <summary>Players can invite people by a link or through a social network. They are rewarded only when a newcomer names them.</summary>
static class Invitations
{
    [Answers]
    public static void Send(RequestContext context, rq_invite_info _) => context.Answer(new rs_invite_info
    {
        inviteCount = context.Player.Account.Brought,
        maxInviteCount = Recommending.MostThanked,
        inviteRewardType = (int)ServerMoneyType.Gold,
        inviteRewardAmount = Recommending.Gift,
    });

    [Answers]
    public static void Link(RequestContext context, rq_invite_link asked) =>
        context.Answer(new rs_invite_link { result = 1, type = asked.type, invitelink = asked.invitelink });

    /// <summary>
    /// Only counts the invitation. The table FriendsInvite promises a reward for it, but this server can't ask the network whether the
    /// invited person exists, and anybody could earn money with invented ones.
    /// </summary>
    [Answers]
    public static void Count(RequestContext context, rq_invite_facebook_friend _) =>
        context.Answer(new rs_invite_facebook_friend { inviteFacebookFriendCount = ++context.Player.Get<FriendBook>().Invited });
}
