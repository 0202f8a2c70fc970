/*
 * Carries invitations to a match: one player sends rq_pvp_invite, the other sees it in
 * rs_pvp_invited and replies with rq_pvp_accept.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE62A)]
public sealed partial class rq_pvp_invite
{
    public long partnerSerial;
    public int battleStage, mutedPartner;
}

[Message(0xE62B)]
public sealed partial class rs_pvp_invite
{
    public long partnerSerial;
    public int result;
}

[Message(0xE62C), Rows]
public sealed partial class rs_pvp_invited
{
    /// <summary>
    /// Several invitations can come at once; row i has the sender, the name and the battleStage of
    /// one.
    /// </summary>
    public List<long> userSerial;
    public List<string> nickname;
    public List<int> battleStage;
}

[Message(0xE62D)]
public sealed partial class rq_pvp_accept
{
    /// <summary>
    /// Here the request has a result: it is the player's reply to the invitation.
    /// </summary>
    public int result;
    public long partnerSerial;
}

[Message(0xE62E, Unspoken = true)]
public sealed partial class rs_pvp_accept
{
    public int battleStage;
}
