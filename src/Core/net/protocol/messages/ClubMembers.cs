/*
 * Carries joining, leaving, inviting, removing and promoting club members, and the lists of them.
 * Players are identified by userSerial. Requests without fields, such as rq_leave_guild, name
 * neither club nor player, so the receiver must know both from the connection.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDE05)]
public sealed partial class rq_join_guild
{
    public int guildSerial;
}

[Message(0xDE06)]
public sealed partial class rs_join_guild
{
    public int guildSerial;
    /// <summary>
    /// A byte, while the other results here are int; code that handles results alike must allow for
    /// both.
    /// </summary>
    public byte result;
}

[Message(0xDE07)]
public sealed partial class rq_leave_guild;

[Message(0xDE08)]
public sealed partial class rs_leave_guild
{
    public int result;
}

[Message(0xDE0D)]
public sealed partial class rq_guild_invite
{
    public long userSerial;
}

[Message(0xDE0E)]
public sealed partial class rs_guild_invite
{
    /// <summary>
    /// Doesn't say who was invited, unlike the replies to rq_kick_guild_member and
    /// rq_delegate_master, so the game must remember it.
    /// </summary>
    public int result;
}

[Message(0xDE0F, NoDecoder = true)]
public sealed partial class rs_user_guild_invited;

[Message(0xDE10)]
public sealed partial class rq_guild_members;

[Message(0xDE11, NoDecoder = true), Rows]
public sealed partial class rs_guild_members
{
    /// <summary>
    /// Has neither the pageIndex nor the weeklyScores of rs_guild_member_list; otherwise the rows
    /// are the same.
    /// </summary>
    public List<long> memberSerials;
    public List<string> memberNames, memberProfiles;
    public List<int> memberGrades, memberLevels, memberLocations;
    public List<byte> memberLogins;
    public List<long> loginElapseDate;
    public List<int> totalScores;
    public List<byte> donateCheck;
}

[Message(0xDE14, NeverSent = true)]
public sealed partial class rq_guild_login_member_list;

[Message(0xDE15, NoDecoder = true)]
public sealed partial class rs_guild_login_member_list
{
    public List<long> members;
}

[Message(0xDE1A)]
public sealed partial class rq_kick_guild_member
{
    public long userSerial;
}

[Message(0xDE1B)]
public sealed partial class rs_kick_guild_member
{
    public int result;
    public long userSerial;
}

[Message(0xDE1C)]
public sealed partial class rq_delegate_master
{
    public long userSerial;
}

[Message(0xDE1D)]
public sealed partial class rs_delegate_master
{
    public int result;
    public long userSerial;
}

// donateCheck is 0 for a member who has checked in today.
[Message(0xDE3D), Rows]
public sealed partial class rs_guild_member_list
{
    /// <summary>
    /// The list comes in numbered pages, and rs_guild_member_list_end is a separate message, so a
    /// page alone doesn't show whether more follow.
    /// </summary>
    public int pageIndex;
    public List<long> memberSerials;
    public List<string> memberNames, memberProfiles;
    public List<int> memberGrades, memberLevels, memberLocations;
    public List<byte> memberLogins;
    public List<long> loginElapseDate;
    public List<int> totalScores, weeklyScores;
    public List<byte> donateCheck;
}

[Message(0xDE3E)]
public sealed partial class rs_guild_member_list_end;
