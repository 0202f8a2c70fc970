/*
 * Carries the billiard tables that a player has and the change from one to another.
 * billiardTableSerial names the single table and billiardTableIndex its kind.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC813, NoDecoder = true)]
public sealed partial class rs_billiard_table_create
{
    public long billiardTableSerial;
    public int billiardTableIndex;
    public long createTime;
}

[Message(0xC819, NeverSent = true)]
public sealed partial class rq_billiard_table_load;

[Message(0xC81A, Unspoken = true), Rows]
public sealed partial class rs_billiard_table_load
{
    public List<long> billiardTableSerial;
    public List<int> billiardTableIndex;
    public List<long> createDate;
}

[Message(0xDC63, NeverSent = true)]
public sealed partial class rq_billiard_table_change
{
    public long billiardTableSerial;
}

[Message(0xDC64, Unspoken = true)]
public sealed partial class rs_billiard_table_change
{
    /// <summary>
    /// An index, though the request names the table by its serial, so the two can't be compared.
    /// rs_billiard_table_load pairs them row by row.
    /// </summary>
    public int billiardTableIndex;
}
