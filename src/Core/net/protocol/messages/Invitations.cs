/*
 * Carries invitations by link and the naming of a recommender; each answer has the number after
 * its request's.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xFF1E)]
public sealed partial class rq_invite_link
{
    public sbyte type;
    public string invitelink;
}

[Message(0xFF1F)]
public sealed partial class rs_invite_link
{
    /// <summary>
    /// Type and link come back with the result, so the answer can be matched to its request.
    /// </summary>
    public sbyte result, type;
    public string invitelink;
    public int todaycount;
}

[Message(0xFF20)]
public sealed partial class rq_set_installlink
{
    public string link;
}

[Message(0xFF21)]
public sealed partial class rs_set_installlink
{
    public sbyte result;
    public string link;
}

[Message(0xFF22)]
public sealed partial class rq_invite_info;

[Message(0xFF23)]
public sealed partial class rs_invite_info
{
    /// <summary>
    /// Two counts, each with its own limit: inviteCount goes with maxInviteCount, dailyInviteCount
    /// with maxDailyInviteCount. A player may be under one and at the other.
    /// </summary>
    public int inviteCount, maxInviteCount, inviteRewardType, inviteRewardAmount, dailyInviteCount, maxDailyInviteCount;
}

[Message(0xFF24)]
public sealed partial class rq_register_recommender
{
    public string nickname;
}

[Message(0xFF25)]
public sealed partial class rs_register_recommender
{
    public sbyte result;
}
