/*
 * Carries the stage events and, apart from them, the data of an all-in offer. Groups and events
 * arrive in two messages tied together by groupID, so a receiver needs both to show an event in
 * full.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6415)]
public sealed partial class rq_stage_event_list;

[Message(0x6416), Rows]
public sealed partial class rs_stage_event_group_data
{
    public List<int> id, eventType, maxCount, count;
    public List<long> beginDate, endDate;
}

[Message(0x6417), Rows]
public sealed partial class rs_stage_event_data
{
    public List<int> stageIndex, eventIndex, groupID;
    public List<long> beginTime, endTime;
}

[Message(0x6426, Unspoken = true)]
public sealed partial class rs_allin
{
    public int shopIndex;
    public string imgLink;
    public long rechargeGold;
}
