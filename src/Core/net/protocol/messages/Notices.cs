/*
 * Carries announcements, message boxes, events and promotions to the game, and tells the server
 * when the game goes to the background or returns. The lists of announcements and events are
 * columns, so that one entry is read at the same index from each. Some requests about the server's
 * own state are here too, marked NeverSent.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x5B05, NeverSent = true)]
public sealed partial class rq_give_cross_app
{
    [Secret] public string email, phoneNo;
}

// param is 1 if the device or its store has asked the player something, else 0.
[Message(0x5B09)]
public sealed partial class rq_enter_background
{
    public int param;
}

[Message(0x5B0A)]
public sealed partial class rq_enter_foreground;

[Message(0x640C), Rows]
public sealed partial class rs_announce_data
{
    public List<int> types;
    public List<string> texts;
}

[Message(0x640E)]
public sealed partial class rs_messagebox
{
    public sbyte type;
    /// <summary>
    /// cmd is text here, but a number in rs_error.
    /// </summary>
    public string cmd, message;
}

[Message(0x6410), Rows]
public sealed partial class rs_login_event_data
{
    public List<int> types;
    public List<string> titles, msgs;
    /// <summary>
    /// param1 is long here and int in the two promotion messages below; code shared by them must
    /// use long.
    /// </summary>
    public List<long> param1;
    public List<int> param2;
    public List<long> beginDate, endDate, remainTime;
}

[Message(0x6427), Rows]
public sealed partial class rs_cross_promotion
{
    public List<int> types;
    public List<string> imgUrl, storeUrl, metaData;
    public List<int> param1, param2;
    /// <summary>
    /// Row i is shown for its own time: the three values belong to that entry and not to the
    /// message.
    /// </summary>
    public List<long> beginDate, endDate, remainTime;
}

[Message(0x6428), Rows]
public sealed partial class rs_redirect_event
{
    public List<int> types;
    public List<string> imgUrl, linkUrl;
    public List<int> param1, param2;
    public List<long> beginDate, endDate, remainTime;
}

[Message(0x6F08, NeverSent = true)]
public sealed partial class rq_update_server_state
{
    public string serverIP;
    public int port, ccu;
    public long cpuUsage, memoryUsage, serverQueueCount, dbQueueCount;
}

[Message(0xFF0D, NeverSent = true)]
public sealed partial class rq_resource_reload
{
    public int sheetID, index;
}
