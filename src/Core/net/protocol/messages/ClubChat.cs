/*
 * Carries the club's chat. The game asks for the list with the newest serial it has, and gets
 * pages, then rs_guild_chat_list_end.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

// chatSerial is the newest chat message that the game already has, 0 for none.
[Message(0xDC6B)]
public sealed partial class rq_guild_chat_list
{
    public long chatSerial;
}

[Message(0xDC6C), Rows]
public sealed partial class rs_guild_chat_list
{
    /// <summary>
    /// Numbers one page of the list, so a single message mustn't be taken for all of it.
    /// </summary>
    public int pageIndex;
    public List<long> chatSerial;
    public List<string> nickname, profile, message;
    public List<int> level;
    public List<long> elapseTime;
}

[Message(0xDC6D)]
public sealed partial class rs_guild_chat_list_end
{
    public int result;
}

[Message(0xDE09)]
public sealed partial class rq_guild_chat
{
    public string message;
}

[Message(0xDE0A)]
public sealed partial class rs_guild_chat
{
    public int result;
}
