/*
 * Carries chat lines, broadcasts and teasing messages between players.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDC2C, NeverSent = true)]
public sealed partial class rq_send_chat
{
    public string message;
}

[Message(0xDC2D)]
public sealed partial class rs_send_chat
{
    public int chatType, chatIndex;
    /// <summary>
    /// The two argument lists aren't rows: their lengths are independent, and an entry in one has
    /// no partner in the other. rq_broadcast has the same form, but without a serial.
    /// </summary>
    public List<int> intArgs;
    public List<string> strArgs;
    public long chatSerial;
}

[Message(0xDC52, NeverSent = true)]
public sealed partial class rq_broadcast
{
    public int chatType, chatIndex;
    public List<int> intArgs;
    public List<string> strArgs;
}

[Message(0xDD0A, NeverSent = true)]
public sealed partial class rq_send_teasemsg
{
    public long battleID, receiver;
    public int msgid;
    public string message;
}

[Message(0xDD0B, NoDecoder = true)]
public sealed partial class rs_send_teasemsg
{
    public sbyte result;
}
