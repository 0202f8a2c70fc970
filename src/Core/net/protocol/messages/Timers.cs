/*
 * Carries timed events and timers. The answers name their type again, so a receiver can tell which
 * of several running timers a time belongs to.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x3C10)]
public sealed partial class rq_time_event
{
    public int timeEventType;
}

[Message(0x3C11)]
public sealed partial class rs_time_event
{
    public int result, timeEventType, timeEventIndex;
    public long remainTime;
}

[Message(0xDC09, NeverSent = true)]
public sealed partial class rq_update_timer
{
    public int type;
}

[Message(0xDC0A)]
public sealed partial class rs_update_timer
{
    public int type;
    public long time;
    public int typeValue;
}
