/*
 * Carries the player's consumables: rs_consumable_load lists them as rows, rs_consumable_create
 * describes a single one in full, and rs_consumable_update gives an amount only.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC858)]
public sealed partial class rs_consumable_update
{
    /// <summary>
    /// No index comes along, so the receiver must already know this serial from a load or create
    /// message.
    /// </summary>
    public long consumableSerial;
    public int consumableAmount;
}

[Message(0xC859)]
public sealed partial class rq_consumable_load;

[Message(0xC85A), Rows]
public sealed partial class rs_consumable_load
{
    public List<long> consumableSerial;
    public List<int> consumableIndex, consumableAmount;
    public List<long> createDate;
}

[Message(0xC85B)]
public sealed partial class rs_consumable_create
{
    public long consumableSerial;
    public int consumableIndex, consumableAmount;
    public long createDate;
}

[Message(0xE696, NeverSent = true)]
public sealed partial class rq_use_consumable
{
    public long consumableSerial;
}

[Message(0xE697, Unspoken = true)]
public sealed partial class rs_use_consumable
{
    public int result;
}
