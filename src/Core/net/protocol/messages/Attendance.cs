/*
 * Loads the attendance calendar and registers attendance by type.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDC49)]
public sealed partial class rq_check_attendance;

[Message(0xDC4A), Rows]
public sealed partial class rs_check_attendance
{
    public int month;
    /// <summary>
    /// Entry i of all five lists describes one row, so they need equal lengths; month applies to
    /// the whole message.
    /// </summary>
    public List<int> type, count, received;
    public List<long> beginDate, endDate;
}

[Message(0xDC4B)]
public sealed partial class rq_register_attendance
{
    public int type;
}

[Message(0xDC4C)]
public sealed partial class rs_register_attendance
{
    public int result, type, month, count;
}

[Message(0xDC4D)]
public sealed partial class rq_additional_attendance;
