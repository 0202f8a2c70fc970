/*
 * Carries the mail between players and from the game. rs_post_list brings it in pages until
 * rs_post_list_end, and a mail is then read by its postSerial, alone or together with others.
 * rq_send_post and rq_send_post_all send to one friend or to all.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x7609)]
public sealed partial class rq_send_post
{
    public long toUserSerial;
}

[Message(0x760A)]
public sealed partial class rs_send_post
{
    public long toUserSerial;
    public int presentFriendCount;
}

[Message(0x760B)]
public sealed partial class rq_send_post_all;

[Message(0x760C), Rows]
public sealed partial class rs_send_post_all
{
    public List<long> toUserSerial, elapsePresentTime;
}

[Message(0xDC1D)]
public sealed partial class rq_post_count;

[Message(0xDC1E)]
public sealed partial class rs_post_count
{
    public int postCount;
}

[Message(0xDC1F)]
public sealed partial class rq_post_list;

[Message(0xDC20), Rows]
public sealed partial class rs_post_list
{
    /// <summary>
    /// Stands once for the page. Rows count from zero again on the next page, so keep mails by
    /// postSerial and not by row.
    /// </summary>
    public int pageIndex;
    public List<long> postSerial, fromSerial;
    public List<string> fromNickName, fromProfile, message;
    public List<int> grade, lv, sendType, postType, itemIndex, itemParam1, itemParam2;
    public List<long> remainTime;
}

[Message(0xDC21)]
public sealed partial class rs_post_list_end;

[Message(0xDC22)]
public sealed partial class rq_read_post
{
    public long postSerial;
}

[Message(0xDC23)]
public sealed partial class rs_read_post
{
    /// <summary>
    /// There is no result field here, unlike in rs_read_post_list.
    /// </summary>
    public long postSerial;
    public int postType, itemIndex, itemParam1, itemParam2;
}

[Message(0xDC26)]
public sealed partial class rq_read_post_list
{
    public List<long> postSerial;
}

[Message(0xDC27), Rows]
public sealed partial class rs_read_post_list
{
    /// <summary>
    /// Each mail has its own result, so one can fail while others succeed: look at result[i] before
    /// using the item in row i.
    /// </summary>
    public List<int> result;
    public List<long> postSerial;
    public List<int> postType, itemIndex, itemParam1, itemParam2;
}

[Message(0xDC28)]
public sealed partial class rs_new_post
{
    /// <summary>
    /// Tells only the kind of sending; the mail itself has to be fetched with rq_post_list.
    /// </summary>
    public int sendType;
}
