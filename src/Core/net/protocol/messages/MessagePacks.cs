/*
 * Carries the player's message packs, as a list of rows or as a single new one.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC80F)]
public sealed partial class rq_message_pack_load;

[Message(0xC810), Rows]
public sealed partial class rs_message_pack_load
{
    public List<long> packSerial;
    public List<int> packIndex;
    public List<long> createDate;
}

[Message(0xC812)]
public sealed partial class rs_message_pack_create
{
    public long packSerial;
    public int packIndex;
    /// <summary>
    /// Called createDate in the list; the type is the same.
    /// </summary>
    public long createTime;
}
