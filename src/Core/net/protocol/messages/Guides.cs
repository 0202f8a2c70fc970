/*
 * Carries which guides and events a player has been through: the list of guides, and requests that
 * set a single event or guide.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC830)]
public sealed partial class rq_set_event
{
    public int eventId;
}

[Message(0xC831)]
public sealed partial class rs_set_event
{
    /// <summary>
    /// The answer holds a mask, not the eventId that was asked for.
    /// </summary>
    public int result, eventMask;
}

[Message(0xC846)]
public sealed partial class rs_user_guide_list
{
    public List<int> index;
}

[Message(0xC847)]
public sealed partial class rq_complete_user_guide
{
    public int index;
}

[Message(0xC848)]
public sealed partial class rs_complete_user_guide
{
    public int result, index;
}
